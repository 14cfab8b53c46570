/*
 * Plays the ad market locally: both calls are recorded, and a script decides whether a request
 * gets a bid, a refusal or no answer at all.
 */
#include "platform/ads/IAmazonAds.h"

#include "platform/Later.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"

namespace platform {
namespace {

class LocalAmazon final : public IAmazonAds {
public:
    State Initialize(const Options& options) override {
        std::string formats;
        // Each version brings its own leading space: versions 1.0 and 2.0 are recorded as "mraid
        // 1.0 2.0", and an empty list as "mraid".
        for (const std::string& version : options.MraidVersions) formats += " " + version;
        ServiceRecord::Note("amazon", "initialize",
                            {options.AppId, std::string("logs ") + Truth(options.Logs),
                             std::string("location ") + Truth(options.UsesLocation), options.MediationNetwork,
                             "mraid" + formats});
        // Reports success without test mode, and gives the location choice back as it came.
        return {true, false, options.UsesLocation};
    }
    void Request(const std::string& slot, int width, int height, bool isVideo,
                 std::function<void(Answer)> done) override {
        ServiceRecord::Note(
            "amazon", "request",
            {slot, std::to_string(width) + "x" + std::to_string(height), isVideo ? "video" : "static"});
        std::string answer = ServiceScript::Answer("amazon.request", "ok");
        if (answer == "never") return;
        // The lambda holds copies of the answer and the callback, since it may run after Request
        // has returned.
        Later([=] { done(answer == "ok" ? Answer{true, 0, "bid"} : Answer{false, 3, "no bid"}); });
    }
};

}  // namespace

std::shared_ptr<IAmazonAds> IAmazonAds::MakeLocal() {
    return std::make_shared<LocalAmazon>();
}

}  // namespace platform
