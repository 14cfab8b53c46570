// A socket that is connected to another machine.
#pragma once
#include <sys/socket.h>

#include <chrono>
#include <string>

namespace platform {

class Connection {
public:
    // Looks the name up and tries all its addresses, within `patience` altogether. Each sending and receiving
    // may then take as long. Throws std::runtime_error when there is no way to the machine.
    Connection(const std::string& host, const std::string& port, int type,
               std::chrono::milliseconds patience);
    ~Connection();
    Connection(const Connection&) = delete;

    int Socket = -1;
};

}  // namespace platform
