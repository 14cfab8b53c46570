/*
 * Records the calls to the Facebook library and lets ServiceScript decide how its start ends. Init
 * is the one call with a result: it sets the flag that IsInitialized returns and then tells the
 * caller.
 */
#include "platform/analytics/IFacebook.h"

#include "platform/Later.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"

namespace platform {
namespace {

class LocalFacebook final : public IFacebook {
public:
    void Init(std::function<void()> onComplete) override {
        ServiceRecord::Note("facebook", "init");
        std::string answer = ServiceScript::Answer("facebook.init", "ok");
        // Here the callback is never called, as with a library that hangs, so a caller that waits
        // needs its own time limit.
        if (answer == "never") return;
        Later([this, answer, onComplete] {
            // The flag is set before the callback, which may therefore ask IsInitialized at once.
            // An answer such as "fail" still calls back, but with the flag false. The callback
            // must not be empty, since calling an empty std::function throws.
            _isInitialized = answer == "ok";
            onComplete();
        });
    }
    bool IsInitialized() const override { return _isInitialized; }
    void ActivateApp() override { ServiceRecord::Note("facebook", "activateApp"); }
    void SetDataProcessingOptions(const std::vector<std::string>& options, int country, int state) override {
        std::string all;
        for (const std::string& option : options) all += option;
        ServiceRecord::Note("facebook", "setDataProcessingOptions",
                            {all, std::to_string(country), std::to_string(state)});
    }
    void SetAdvertiserTrackingEnabled(bool enabled) override {
        ServiceRecord::Note("facebook", "setAdvertiserTrackingEnabled", {Truth(enabled)});
    }
    void SetAdvertiserIDCollectionEnabled(bool enabled) override {
        ServiceRecord::Note("facebook", "setAdvertiserIDCollectionEnabled", {Truth(enabled)});
    }

private:
    bool _isInitialized = false;
};

}  // namespace

std::shared_ptr<IFacebook> IFacebook::MakeLocal() {
    return std::make_shared<LocalFacebook>();
}

}  // namespace platform
