/*
 * Answers both review calls from the service script, through Later, and shows a web page on launch
 * if somebody is at the machine.
 */
#include "platform/store/IReviewManager.h"

#include "platform/Later.h"
#include "platform/ServiceRecord.h"
#include "platform/ServiceScript.h"
#include "platform/device/Device.h"
#include "platform/web/WebPage.h"

namespace platform {
namespace {

class LocalReviews final : public IReviewManager {
public:
    void RequestReviewFlow(Answer done) override { Ask("request", std::move(done)); }
    void LaunchReviewFlow(Answer done) override {
        if (Device::Get().IsAttended) WebPage::Open("https://ninewells.example/review", {});
        Ask("launch", std::move(done));
    }

private:
    // The call's name serves both the record and the script's key: "launch" asks for
    // "reviews.launch". Any answer other than "ok" gives false. The script is read now, not when
    // Later runs.
    static void Ask(const char* call, Answer done) {
        ServiceRecord::Note("reviews", call);
        bool good = ServiceScript::Answer(std::string("reviews.") + call, "ok") == "ok";
        Later([done = std::move(done), good] { done(good); });
    }
};

}  // namespace

std::shared_ptr<IReviewManager> IReviewManager::MakeLocal() {
    return std::make_shared<LocalReviews>();
}

}  // namespace platform
