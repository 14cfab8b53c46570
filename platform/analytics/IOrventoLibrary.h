// The client library of the publisher's own analytics service.
#pragma once
#include <memory>
#include <string>

namespace platform {

// The first argument of every call is the name of the library's instance.
class IOrventoLibrary {
public:
    virtual ~IOrventoLibrary() = default;
    static std::shared_ptr<IOrventoLibrary> MakeLocal();  // writes each call into the record

    virtual void Init(const std::string& instance, const std::string& apiKey) = 0;
    virtual void EnableForegroundTracking(const std::string& instance) = 0;
    virtual void Call(const std::string& method, const std::string& instance,
                      std::initializer_list<std::string> values) = 0;
    virtual std::string GetLibraryVersion(const std::string& instance) = 0;
};

}  // namespace platform
