// Requests to web servers, beside the running game. Certificates are always checked.
#pragma once
#include <chrono>
#include <functional>
#include <string>

namespace platform {

struct HttpAnswer {
    int Code = 0;  // 0: no answer came, or only a part of one
    std::string Body;
    bool Good() const { return Code > 0 && Code < 400; }
};

// Gets the page and calls back on the main thread. Redirections are not followed. `patience` is the longest
// wait for a connection, and then for each piece of the answer.
void HttpGet(std::string address, std::function<void(HttpAnswer)>,
             std::chrono::milliseconds patience = std::chrono::seconds(10));

}  // namespace platform
