// The Firebase library, as the SDK's modules call it.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace platform {

class IFirebase {
public:
    using Parameter = std::pair<std::string, std::variant<std::string, int64_t, double>>;
    struct TaskResult {
        std::optional<std::string> Value;  // empty: the task failed
        std::string Exception;             // why it failed
        std::optional<int> ErrorCode;      // only set for errors of the service itself
    };
    using Done = std::function<void(const TaskResult&)>;
    virtual ~IFirebase() = default;
    static std::shared_ptr<IFirebase> MakeLocal();
    // "Available", or the name of what is missing.
    virtual void CheckAndFixDependencies(Done) = 0;
    virtual void SetLogLevel(const std::string& level) = 0;
    virtual void LogEvent(const std::string& name, const std::vector<Parameter>&) = 0;
    virtual void GetAnalyticsInstanceId(Done) = 0;
    // Extra information for crash reports.
    virtual void SetCrashKey(const std::string& key, const std::string& value) = 0;
    virtual void LogToCrashReport(const std::string& line) = 0;
};

}  // namespace platform
