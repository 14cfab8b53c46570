// Ends every scripted moment: the player gets back the soldier, the view and the controls, and the level's
// time runs on. After the player's death or the level's end, nothing is given back.
#pragma once
#include "game/core/Services.h"
#include "game/core/events/EventSO.h"

class GiveBack : public Component {
    COMPONENT(GiveBack, Component)
public:
    float CameraTime = 0.5f;  // seconds of the camera's way back
    Ref<EventSO> ToldEvent;   // tells the screen
    Hook<> GivenBackEvent;

    void InvokeEvent();

    void OnCreated() override { The<GiveBack> = this; }
};
