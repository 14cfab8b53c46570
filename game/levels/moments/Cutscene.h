// A moment that a call begins, with the player.
#pragma once
#include "game/levels/moments/Moment.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/main/MainCameraAction.h"

class Cutscene : public Moment {
    COMPONENT(Cutscene, Moment)
public:
    bool IsPlaying = false;  // from Play to End; some never end and play once

    void Play(Ref<PlayerHumanoid> player);
    void Play();  // with the level's
    void End();

protected:
    virtual void OnPlay() = 0;
    virtual void OnEnd() = 0;
    void OnBrokenOff() override { End(); }

    Ref<PlayerHumanoid> _player;
};

// Shows the player something: the view swings to it, without controls, and back.
class Cutscene_FocusPoint : public Component {
    COMPONENT(Cutscene_FocusPoint, Component)
public:
    Ref<SceneObject> FocusCamera, FocusPoint;
    Ref<MainCameraAction> CameraAction;
    Hook<> ShowEvent, HideEvent;

    void Show();
    void Hide();
};
