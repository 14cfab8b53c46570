// Requests to web servers, in the background. Certificates are always checked.
#pragma once
#include <chrono>
#include <functional>
#include <string>

namespace platform {

struct HttpAnswer {
    int Code = 0;  // 0: no answer came, or only a part of it
    std::string Body;
    bool Good() const { return Code > 0 && Code < 400; }
};

// Gets the page and calls back on the main thread. Redirects are not followed. `patience` is the longest wait
// for a connection, and then for each piece of the answer.
void HttpGet(std::string address, std::function<void(HttpAnswer)>,
             std::chrono::milliseconds patience = std::chrono::seconds(10));

}  // namespace platform
