/*
 * Records the calls to the analytics library under the name of the instance they are meant for.
 * Init and EnableForegroundTracking have methods of their own, while other calls pass through
 * Call, which takes the method's name as text.
 */
#include "platform/analytics/IOrventoLibrary.h"

#include "platform/ServiceRecord.h"

namespace platform {
namespace {

class LocalOrvento final : public IOrventoLibrary {
public:
    void Init(const std::string& instance, const std::string& apiKey) override {
        ServiceRecord::Note("orvento", "init", {instance, Secret(apiKey)});
    }
    void EnableForegroundTracking(const std::string& instance) override {
        ServiceRecord::Note("orvento", "enableForegroundTracking", {instance});
    }
    void Call(const std::string& method, const std::string& instance,
              std::initializer_list<std::string> values) override {
        // Instance and values become a single argument: "main" with "a" and "b" is recorded as
        // "main a b".
        std::string all = instance;
        for (const std::string& value : values) all += " " + value;
        ServiceRecord::Note("orvento", method, {all});
    }
    std::string GetLibraryVersion(const std::string&) override { return "local"; }
};

}  // namespace

std::shared_ptr<IOrventoLibrary> IOrventoLibrary::MakeLocal() {
    return std::make_shared<LocalOrvento>();
}

}  // namespace platform
