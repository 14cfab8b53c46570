// Requests to web servers, beside the running game. Certificates are always checked.
#pragma once
#include <functional>
#include <string>

namespace platform {

struct HttpAnswer {
    int Code = 0;  // 0: no answer came, or only a part of one
    std::string Body;
    bool Good() const { return Code > 0 && Code < 400; }
};

// Gets the page and calls back on the main thread. Redirections are not followed.
void HttpGet(std::string address, std::function<void(HttpAnswer)>);

}  // namespace platform
