// Servers that know the time of day.
#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <string>

namespace platform {

class ITimeServer {
public:
    using Packet = std::array<uint8_t, 48>;

    virtual ~ITimeServer() = default;
    // Sends the request and gives the answer's length; throws std::runtime_error when none comes. On any
    // thread; takes some seconds at most.
    virtual size_t Exchange(const std::string& server, int port, Packet& data) = 0;

    // Asks the real servers while a person plays; else the machine's own clock answers.
    static std::shared_ptr<ITimeServer> MakeLocal();
};

}  // namespace platform
