// Servers that tell the time of day.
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
    // Sends the request and returns the answer's length; throws std::runtime_error when no answer comes. May
    // be called on any thread; takes a few seconds at most.
    virtual size_t Exchange(const std::string& server, int port, Packet& data) = 0;

    // Asks real servers while a person plays; otherwise the machine's own clock answers.
    static std::shared_ptr<ITimeServer> MakeLocal();
};

}  // namespace platform
