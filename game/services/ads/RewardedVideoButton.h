// Shows whether there is a video to watch, and starts it.
#pragma once
#include "engine/ui/controls/Button.h"

class RewardedVideoButton : public Component {
    COMPONENT(RewardedVideoButton, Component)
public:
    Ref<Button> GetButton;
    Ref<SceneObject> NormalState, LoadingState;

    void SetNormal() { Show(true); }
    void SetLoading() { Show(false); }

private:
    void Show(bool ready);
};
