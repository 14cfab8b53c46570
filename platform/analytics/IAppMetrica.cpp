/*
 * Writes analytics calls to ServiceRecord instead of sending them, with the API key passed through
 * Secret first, and gives out the implementation only through the interface.
 */
#include "platform/analytics/IAppMetrica.h"

#include "platform/ServiceRecord.h"

namespace platform {
namespace {

class LocalAppMetrica final : public IAppMetrica {
public:
    void Activate(const std::string& apiKey, bool logs) override {
        ServiceRecord::Note("appmetrica", "activate", {Secret(apiKey), Truth(logs)});
    }
    void ReportEvent(const std::string& name, const std::string& json) override {
        // An event without JSON is recorded with the name alone rather than with a second, empty
        // argument.
        if (json.empty()) ServiceRecord::Note("appmetrica", "reportEvent", {name});
        else ServiceRecord::Note("appmetrica", "reportEvent", {name, json});
    }
    void SendEventsBuffer() override { ServiceRecord::Note("appmetrica", "sendEventsBuffer"); }
};

}  // namespace

std::shared_ptr<IAppMetrica> IAppMetrica::MakeLocal() {
    return std::make_shared<LocalAppMetrica>();
}

}  // namespace platform
