// Fades a part of the interface in and out, in real time.
#pragma once
#include "engine/ui/Canvas.h"

class CanvasGroupFader : public Component {
    COMPONENT(CanvasGroupFader, Component)
public:
    Ref<CanvasGroup> Target;
    float FadeTime = 0.25f;           // seconds
    bool InteractiveControl = false;  // accepts touches only while fully shown
    bool ObjectActiveControl = true;  // Show activates this object, the end of Hide deactivates the target
    bool UseInitShowedState = true, InitShowedState = true;
    bool ShowOnAwake = false, ShowOnEnable = false;
    bool InvokeWhenNotActive = false;  // when inactive, raises the end event at once
    Hook<> ShowEndEvent, HideEndEvent;

    bool IsShowed = false;  // shown or fading in

    void SetAlpha(float value);
    // Show always fades in from transparent, and Hide fades out from fully visible.
    void Show() { ShowAction(FadeTime, 0, ObjectActiveControl); }
    void Show(float time) { ShowAction(time, 0, ObjectActiveControl); }
    void ShowDelay(float delay) { ShowAction(FadeTime, delay, ObjectActiveControl); }
    void ShowDelay(float time, float delay) { ShowAction(time, delay, ObjectActiveControl); }
    void Hide() { HideAction(FadeTime, 0, ObjectActiveControl); }
    void Hide(float time) { HideAction(time, 0, ObjectActiveControl); }
    void HideDelay(float delay) { HideAction(FadeTime, delay, ObjectActiveControl); }
    void HideDelay(float time, float delay) { HideAction(time, delay, ObjectActiveControl); }
    void ShowAction(float time, float delay, bool activeControl);
    void HideAction(float time, float delay, bool activeControl);
    void ShowForce() { Force(true); }
    void HideForce() { Force(false); }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine Fade(bool in, float time, float delay, bool activeControl);
    void Force(bool shown);

    RoutineHandle _fade;
    bool _hasFaded = false;
    bool _isShowingState = false;  // whether the last fade was a Show
};
