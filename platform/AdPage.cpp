#include "platform/AdPage.h"

#include <cmath>

#include "platform/Device.h"
#include "platform/Page.h"

namespace platform {

DESCRIBE(AdPage) {
    FIELDS(Countdown, CloseButton, Duration);
    METHODS(Close);
}

void AdPage::Open(bool isRewarded, std::function<void()> watched, std::function<void()> closed) {
    AdPage* page = OpenPage<AdPage>("platform/ad");
    if (!page) {
        eng::LogError("there is no page for ads; this one counts as watched");
        watched();
        return closed();
    }
    page->_isRewarded = isRewarded;
    page->_watched = std::move(watched);
    page->_closed = std::move(closed);
    page->_end = eng::Time::Real + page->Duration;
}

void AdPage::OnFrame() {
    double left = _end - eng::Time::Real;
    if (CloseButton) CloseButton->SetActive(_isRewarded || left <= 0);
    if (Countdown)
        Countdown->Text = left > 0 ? eng::Format(_isRewarded ? "Reward in {0}" : "{0}", int(std::ceil(left)))
                          : _isRewarded ? "Reward earned"
                                        : "";
    if (left > 0) return;
    if (!std::exchange(_isOver, true)) _watched();
    if (!Device::Get().IsAttended) Close();  // nobody is there to press the button
}

void AdPage::Close() {
    if (auto closed = std::exchange(_closed, nullptr)) {
        eng::World::Destroy(Obj());
        closed();
    }
}

}  // namespace platform
