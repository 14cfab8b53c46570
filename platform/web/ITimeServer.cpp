#include "platform/web/ITimeServer.h"

#include <netdb.h>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <stdexcept>

#include "engine/core/time/Clock.h"
#include "platform/device/Device.h"

namespace platform {
namespace {

struct Socket {
    int Number = -1;
    ~Socket() {
        if (Number >= 0) close(Number);
    }
};

void Need(bool good, const char* what) {
    if (!good) throw std::runtime_error(std::string(what) + ": " + std::strerror(errno));
}

class NetworkTimeServer final : public ITimeServer {
public:
    size_t Exchange(const std::string& server, int port, Packet& data) override {
        addrinfo hints{}, *found = nullptr;
        hints.ai_family = AF_INET;
        hints.ai_socktype = SOCK_DGRAM;
        if (int error = getaddrinfo(server.c_str(), std::to_string(port).c_str(), &hints, &found))
            throw std::runtime_error(server + ": " + gai_strerror(error));
        std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> address(found, freeaddrinfo);
        Socket socket{::socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, 0)};
        Need(socket.Number >= 0, "socket");
        timeval longest{.tv_sec = 3, .tv_usec = 0};
        setsockopt(socket.Number, SOL_SOCKET, SO_RCVTIMEO, &longest, sizeof longest);
        Need(connect(socket.Number, address->ai_addr, address->ai_addrlen) == 0, "connect");
        Need(send(socket.Number, data.data(), data.size(), 0) == ssize_t(data.size()), "send");
        ssize_t length = recv(socket.Number, data.data(), data.size(), 0);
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
