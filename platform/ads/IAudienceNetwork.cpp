/*
 * Implements the ad network locally: the two setup calls are only written to ServiceRecord, and
 * MakeLocal hands the object out behind the interface, so callers never name the concrete class.
 */
#include "platform/ads/IAudienceNetwork.h"

#include "platform/ServiceRecord.h"

namespace platform {
namespace {

class LocalAudienceNetwork final : public IAudienceNetwork {
public:
    std::string BuildVersion() const override { return "local"; }
    void SetDataProcessingOptions(const std::vector<std::string>& options, int country, int state) override {
        // The options run together without a separator, so "A" and "B" are recorded as "AB", ahead
        // of the two numbers.
        std::string all;
        for (const std::string& option : options) all += option;
        ServiceRecord::Note("audiencenetwork", "setDataProcessingOptions",
                            {all, std::to_string(country), std::to_string(state)});
    }
    void Initialize() override { ServiceRecord::Note("audiencenetwork", "initialize"); }
};

}  // namespace

std::shared_ptr<IAudienceNetwork> IAudienceNetwork::MakeLocal() {
    return std::make_shared<LocalAudienceNetwork>();
}

}  // namespace platform
