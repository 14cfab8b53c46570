// The local full-screen ad: it counts down, then lets the player go on.
#pragma once
#include "engine/ui/text/Label.h"

namespace platform {

class AdPage final : public eng::Component {
    COMPONENT(AdPage, eng::Component)
public:
    eng::Ref<eng::Label> Countdown;
    eng::Ref<eng::SceneObject> CloseButton;
    float Duration = 5;  // real seconds

    // A rewarded ad may be closed before it was `watched`; then there is no reward. Returns null when the
    // page's template is missing.
    static eng::Ref<AdPage> Open(bool isRewarded, std::function<void()> watched,
                                 std::function<void()> closed);
    void Close();
    // Closes the page by itself after that many real seconds, but not before a reward is earned.
    void CloseAfter(double seconds, std::function<void()> before);
    void OnFrame() override;
    void OnPaused(bool paused) override;

private:
    std::function<void()> _watched, _closed, _beforeClosing;
    double _end = 0, _closeTime = 0;
    bool _isRewarded = false, _isOver = false;
};

}  // namespace platform
