/*
 * Gets the time as a 48-byte packet, either from a server by one UDP exchange or from the
 * machine's own clock. MakeLocal chooses by whether the device is attended; both kinds overwrite
 * the caller's packet with the answer.
 */
#include "platform/web/ITimeServer.h"

#include <cerrno>
#include <cstring>
#include <stdexcept>

#include "engine/core/time/Clock.h"
#include "platform/device/Device.h"
#include "platform/web/Connection.h"

namespace platform {
namespace {

// Reads errno, so it must directly follow the socket call it judges.
void Need(bool good, const char* what) {
    if (!good) throw std::runtime_error(std::string(what) + ": " + std::strerror(errno));
}

class NetworkTimeServer final : public ITimeServer {
public:
    size_t Exchange(const std::string& server, int port, Packet& data) override {
        Connection connection(server, std::to_string(port), SOCK_DGRAM, std::chrono::seconds(3));
        Need(send(connection.Socket, data.data(), data.size(), 0) == ssize_t(data.size()), "send");
        ssize_t length = recv(connection.Socket, data.data(), data.size(), 0);
        Need(length >= 0, "receive");
        return size_t(length);
    }
};

class OwnClock final : public ITimeServer {
public:
    size_t Exchange(const std::string&, int, Packet& data) override {
        data.fill(0);
        data[0] = 0x1c;  // version 3, answer of a server
        auto seconds = uint32_t(int64_t(eng::Clock::Utc()) + 2'208'988'800);
        // Writes the highest byte first, as network formats expect: 0x01020304 puts 1, 2, 3 and 4
        // into bytes 40 to 43.
        for (size_t i = 0; i < 4; ++i) data[40 + i] = uint8_t(seconds >> (24 - 8 * i));
        return data.size();
    }
};

}  // namespace

std::shared_ptr<ITimeServer> ITimeServer::MakeLocal() {
    if (Device::Get().IsAttended) return std::make_shared<NetworkTimeServer>();
    return std::make_shared<OwnClock>();
}

}  // namespace platform
