/*
 * Records analytics and crash-report calls, and answers the two questions that have a result from
 * ServiceScript. Both questions go through the private Answer, which turns a scripted word into a
 * TaskResult and delivers it through Later.
 */
#include "platform/analytics/IFirebase.h"

#include "platform/Later.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"

namespace platform {
namespace {

class LocalFirebase final : public IFirebase {
public:
    void CheckAndFixDependencies(Done done) override {
        ServiceRecord::Note("firebase", "checkAndFixDependencies");
        Answer("firebase.dependencies", "Available", std::move(done));
    }
    void SetLogLevel(const std::string& level) override {
        ServiceRecord::Note("firebase", "setLogLevel", {level});
    }
    // Lists the parameters as "key=value" with spaces between: a whole number 3 for level and a
    // double 1.5 for score give "level=3 score=1.500000".
    void LogEvent(const std::string& name, const std::vector<Parameter>& parameters) override {
        std::string all;
        for (auto& [key, value] : parameters) {
            auto* text = std::get_if<std::string>(&value);
            auto* whole = std::get_if<int64_t>(&value);
            // With text and whole number ruled out, double is the only type left in the variant,
            // so std::get finds it.
            all += (all.empty() ? "" : " ") + key + "=" +
                   (text    ? *text
                    : whole ? std::to_string(*whole)
                            : std::to_string(std::get<double>(value)));
        }
        if (all.empty()) ServiceRecord::Note("firebase", "logEvent", {name});
        else ServiceRecord::Note("firebase", "logEvent", {name, all});
    }
    void GetAnalyticsInstanceId(Done done) override {
        Answer("firebase.instanceId", "local-instance", std::move(done));
    }
    void SetCrashKey(const std::string& key, const std::string& value) override {
        ServiceRecord::Note("firebase", "setCrashKey", {key, value});
    }
    void LogToCrashReport(const std::string& line) override {
        ServiceRecord::Note("firebase", "log", {line});
    }

private:
    // Being static, it ties the delayed function to no object: done and the result are copied into
    // it.
    static void Answer(const char* question, const char* usual, Done done) {
        std::string answer = ServiceScript::Answer(question, usual);
        TaskResult result{.Value = answer};
        // Assigning a whole new result also empties Value, which is how the receiver recognises a
        // failure.
        if (answer == "fail") result = {.Exception = "the local service was told to fail", .ErrorCode = 8};
        // For "never" the callback is dropped, and the task stays open for good.
        if (answer != "never") Later([=] { done(result); });
    }
};

}  // namespace

std::shared_ptr<IFirebase> IFirebase::MakeLocal() {
    return std::make_shared<LocalFirebase>();
}

}  // namespace platform
