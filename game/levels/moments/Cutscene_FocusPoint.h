// Shows the player something: the view swings to it and back, and the controls are hidden meanwhile.
#pragma once
#include "game/player/camera/main/MainCameraAction.h"

class Cutscene_FocusPoint : public Component {
    COMPONENT(Cutscene_FocusPoint, Component)
public:
    Ref<SceneObject> FocusCamera, FocusPoint;
    Ref<MainCameraAction> CameraAction;
    Hook<> ShowEvent, HideEvent;

    void Show();
    void Hide();
};
