// A full-screen ad of our own making: it counts down, then lets the player go on.
#pragma once
#include "engine/ui/text/Label.h"

namespace platform {

class AdPage final : public eng::Component {
    COMPONENT(AdPage, eng::Component)
public:
    eng::Ref<eng::Label> Countdown;
    eng::Ref<eng::SceneObject> CloseButton;
    float Duration = 5;  // real seconds

    // A rewarded one may be closed before it was `watched`; then there is no reward. Gives none where there
    // is no such page.
    static eng::Ref<AdPage> Open(bool isRewarded, std::function<void()> watched,
                                 std::function<void()> closed);
    void Close();
    // By itself, after so many real seconds; not before a reward is earned.
    void CloseAfter(double seconds, std::function<void()> before);
    void OnFrame() override;
    void OnPaused(bool paused) override;

private:
    std::function<void()> _watched, _closed, _beforeClosing;
    double _end = 0, _closeTime = 0;
    bool _isRewarded = false, _isOver = false;
};

}  // namespace platform
