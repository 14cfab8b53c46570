// How the answers of a web server are understood. The server runs on this machine.
#include "platform/web/Http.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "tests/Support.h"

namespace {

// A server that answers nobody: the first client can connect and waits, the next can't even connect.
class Listener {
public:
    Listener() : _socket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof place;
        bind(_socket, reinterpret_cast<sockaddr*>(&place), size);
        listen(_socket, 0);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&place), &size);
        Address = Format("http://127.0.0.1:{0}/page", ntohs(place.sin_port));
    }
    ~Listener() { close(_socket); }
    std::string Address;

protected:
    int _socket;
};

// Sends one text to the first client, and hangs up.
class OneAnswer : public Listener {
public:
    explicit OneAnswer(std::string text) {
        _thread = std::thread([this, text] {
            int asker = accept(_socket, nullptr, nullptr);
            char request[1000];
            if (recv(asker, request, sizeof request, 0) > 0)
                send(asker, text.data(), text.size(), MSG_NOSIGNAL);
            close(asker);
        });
    }
    ~OneAnswer() { _thread.join(); }

private:
    std::thread _thread;
};

class HttpTest : public GameTest {
protected:
    std::string Get(const Listener& server, std::chrono::milliseconds patience = std::chrono::seconds(10)) {
        auto answer = std::make_shared<std::optional<platform::HttpAnswer>>();
        auto keep = [answer](platform::HttpAnswer it) { *answer = std::move(it); };
        platform::HttpGet(server.Address, keep, patience);
        for (int i = 0; i < 10000 && !*answer; ++i) {
            Frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return *answer ? Format("{0} {1}", (*answer)->Code, (*answer)->Body) : "nothing";
    }
};

TEST_F(HttpTest, AnAnswerThatWasCutOffIsNone) {
    struct {
        const char *name, *sent, *taken;
    } cases[] = {
        {"whole", "HTTP/1.0 200 OK\r\nServer: x\r\ncontent-length: 10\r\n\r\n0123456789", "200 0123456789"},
        {"ten of a thousand", "HTTP/1.0 200 OK\r\nContent-Length: 1000\r\n\r\n0123456789", "0 "},
        {"its length is no number", "HTTP/1.0 200 OK\r\nContent-Length: many\r\n\r\n0123456789", "0 "},
        {"until the end", "HTTP/1.0 404 Not Found\r\n\r\nNo such page", "404 No such page"},
        {"more than told", "HTTP/1.0 200 OK\r\nContent-Length: 4\r\n\r\n0123456789", "200 0123"},
        {"in pieces", "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n2\r\n01\r\n0\r\n\r\n", "0 "},
        {"half a head", "HTTP/1.0 200 OK\r\nContent-Le", "0 "},
    };
    for (auto& [name, sent, taken] : cases) EXPECT_EQ(Get(OneAnswer(sent)), taken) << name;
}

TEST_F(HttpTest, WhoeverDoesNotAnswerIsGivenUp) {
    Listener server;
    for (const char* what : {"reading", "connecting"})
        EXPECT_EQ(Get(server, std::chrono::milliseconds(100)), "0 ") << what;
}

}  // namespace
