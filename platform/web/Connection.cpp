#include "platform/web/Connection.h"

#include <netdb.h>
#include <sys/time.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstring>
#include <future>
#include <memory>
#include <stdexcept>
#include <thread>

namespace platform {
namespace {

using namespace std::chrono;
using Addresses = std::shared_ptr<addrinfo>;

// The system's lookup may take half a minute and can't be stopped: after `patience` it is left to itself.
Addresses LookUp(const std::string& host, const std::string& port, int type, milliseconds patience) {
    std::packaged_task<Addresses()> task([=] {
        addrinfo hints{}, *found = nullptr;
        hints.ai_socktype = type;
        // Datagrams use IPv4 only: nothing tells whether they get through over IPv6.
        hints.ai_family = type == SOCK_DGRAM ? AF_INET : AF_UNSPEC;
        if (int error = getaddrinfo(host.c_str(), port.c_str(), &hints, &found))
            throw std::runtime_error(host + ": " + gai_strerror(error));
        return Addresses(found, freeaddrinfo);
    });
    std::future<Addresses> found = task.get_future();
    std::thread(std::move(task)).detach();
    if (found.wait_for(patience) == std::future_status::ready) return found.get();
    throw std::runtime_error(host + ": nobody tells its address");
}

// The time limit for sending also applies to connecting.
void SetPatience(int socket, microseconds patience) {
    patience = std::max(patience, microseconds(1000));  // 0 would mean no limit
    timeval time{.tv_sec = patience.count() / 1'000'000, .tv_usec = patience.count() % 1'000'000};
    setsockopt(socket, SOL_SOCKET, SO_SNDTIMEO, &time, sizeof time);
    setsockopt(socket, SOL_SOCKET, SO_RCVTIMEO, &time, sizeof time);
}

// Gives -1 when nobody answers; errno says why.
int Connect(const addrinfo& address, microseconds patience) {
    int made = socket(address.ai_family, address.ai_socktype | SOCK_CLOEXEC, 0);
    SetPatience(made, patience);
    if (connect(made, address.ai_addr, address.ai_addrlen) == 0) return made;
    if (errno == EINPROGRESS) errno = ETIMEDOUT;
    if (made >= 0) close(made);
    return -1;
}

}  // namespace

Connection::Connection(const std::string& host, const std::string& port, int type, milliseconds patience) {
    auto end = steady_clock::now() + patience;
    Addresses found = LookUp(host, port, type, patience);
    int left = 0;  // addresses still to try; each gets an equal share of the remaining time
    for (addrinfo* address = found.get(); address; address = address->ai_next) ++left;
    for (addrinfo* address = found.get(); address && Socket < 0; address = address->ai_next)
        Socket = Connect(*address, duration_cast<microseconds>(end - steady_clock::now()) / left--);
    if (Socket < 0) throw std::runtime_error(host + ": " + std::strerror(errno));
    SetPatience(Socket, patience);
}

Connection::~Connection() {
    close(Socket);
}

}  // namespace platform
