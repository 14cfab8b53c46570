// A full-screen ad of our own making: it counts down, then lets the player go on.
#pragma once
#include "engine/ui/Control.h"

namespace platform {

class AdPage final : public eng::Component {
    COMPONENT(AdPage, eng::Component)
public:
    eng::Ref<eng::Label> Countdown;
    eng::Ref<eng::SceneObject> CloseButton;
    float Duration = 5;  // real seconds

    // `closed` hears whether it was watched to its end. A rewarded one may be left before; then there is no
    // reward.
    static void Open(bool isRewarded, std::function<void()> watched, std::function<void()> closed);
    void Close();
    void OnFrame() override;

private:
    std::function<void()> _watched, _closed;
    double _end = 0;
    bool _isRewarded = false, _isOver = false;
};

}  // namespace platform
