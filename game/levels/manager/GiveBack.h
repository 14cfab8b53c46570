// The end of every scripted moment: the player has his soldier, his view and his controls again, and the
// level's time runs on. Nothing comes back to the dead, nor once the level has ended.
#pragma once
#include "game/core/Services.h"
#include "game/core/events/EventSO.h"

class GiveBack : public Component {
    COMPONENT(GiveBack, Component)
public:
    float CameraTime = 0.5f;  // seconds of the camera's way back
    Ref<EventSO> ToldEvent;   // the screen listens
    Hook<> GivenBackEvent;

    void InvokeEvent();

    void OnCreated() override { The<GiveBack> = this; }
};
