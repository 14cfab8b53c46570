// The AppMetrica library, as the SDK's module calls it.
#pragma once
#include <memory>
#include <string>

namespace platform {

class IAppMetrica {
public:
    virtual ~IAppMetrica() = default;
    static std::shared_ptr<IAppMetrica> MakeLocal();
    virtual void Activate(const std::string& apiKey, bool logs) = 0;
    virtual void ReportEvent(const std::string& name, const std::string& json = "") = 0;
    virtual void SendEventsBuffer() = 0;
};

}  // namespace platform
