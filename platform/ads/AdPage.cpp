/*
 * Runs the local ad page. Open sets the end time, and OnFrame then updates the countdown, reports
 * once that the ad was watched and closes the page when its timer has run out or nobody attends
 * the device. Every way out passes through Close, which reports the end once.
 */
#include "platform/ads/AdPage.h"

#include <cmath>

#include "platform/Page.h"
#include "platform/device/Device.h"

namespace platform {

DESCRIBE(AdPage) {
    FIELDS(Countdown, CloseButton, Duration);
    METHODS(Close);
}

eng::Ref<AdPage> AdPage::Open(bool isRewarded, std::function<void()> watched, std::function<void()> closed) {
    AdPage* page = OpenPage<AdPage>("platform/ad");
    if (!page) {
        eng::LogError("there is no page for ads; this one counts as watched");
        // The caller still gets both answers, in the usual order, but before Open returns.
        watched();
        closed();
        return nullptr;
    }
    page->_isRewarded = isRewarded;
    page->_watched = std::move(watched);
    page->_closed = std::move(closed);
    page->_end = eng::Time::Real + page->Duration;
    return page;
}
void AdPage::CloseAfter(double seconds, std::function<void()> before) {
    _closeTime = eng::Time::Real + seconds;
    _beforeClosing = std::move(before);
}

static std::string CountdownText(double left, bool isRewarded) {
    if (left <= 0) return isRewarded ? "Reward earned" : "";
    // Rounded up, so 4.2 seconds left shows 5, and 0 is not shown.
    return eng::Format(isRewarded ? "Reward in {0}" : "{0}", int(std::ceil(left)));
}

void AdPage::OnFrame() {
    double left = _end - eng::Time::Real;
    if (CloseButton) CloseButton->SetActive(_isRewarded || left <= 0);
    if (Countdown) Countdown->Text = CountdownText(left, _isRewarded);
    if (left <= 0 && !std::exchange(_isOver, true)) _watched();
    // With a duration of 5, CloseAfter(3) closes a plain ad at 3 seconds, without `_watched`, but
    // a rewarded one at 5.
    bool closesItself = _beforeClosing && eng::Time::Real >= _closeTime && (_isOver || !_isRewarded);
    if (closesItself) _beforeClosing();
    bool isForgotten = _isOver && !Device::Get().IsAttended;  // nobody is there to press the button
    if (closesItself || isForgotten) Close();
}

// The player may not come back, so a reward that was earned is paid now.
void AdPage::OnPaused(bool paused) {
    if (paused && _isRewarded && _isOver) Close();
}

void AdPage::Close() {
    // Emptying the member makes further calls do nothing.
    if (auto closed = std::exchange(_closed, nullptr)) {
        eng::World::Destroy(Obj());
        closed();
    }
}

}  // namespace platform
