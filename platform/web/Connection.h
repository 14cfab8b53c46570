// A socket connected to another machine.
#pragma once
#include <sys/socket.h>

#include <chrono>
#include <string>

namespace platform {

class Connection {
public:
    // Looks the name up and tries all its addresses, within `patience` altogether. Each later send and
    // receive may take as long again. Throws std::runtime_error when the machine can't be reached.
    Connection(const std::string& host, const std::string& port, int type,
               std::chrono::milliseconds patience);
    ~Connection();
    Connection(const Connection&) = delete;

    int Socket = -1;
};

}  // namespace platform
