// The hand that lies over a control, and the darkness around what it is about.
#pragma once
#include "engine/ui/UiRect.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/pictures/Image.h"

class TutorialPointer : public Component {
    COMPONENT(TutorialPointer, Component)
public:
    enum class States { None, Ready, Wait };

    States State = States::None;
    Ref<Button> GetButton;
    // Points from below. Where the screen ends, from above; at its right from the side: prices stand above.
    Ref<UiRect> Finger;

    void Ready() { State = States::Ready; }
    void Wait() { State = States::Wait; }

    void OnCreated() override;
    void OnLateFrame() override;

private:
    Vec2 _fingerPlace;
};

// What all lessons with a hand do. The hand takes the touches and keys of the control that it covers. While
// that can't be reached, hand and darkness are gone: on another page, and below a dialog.
class TutorialBasedPointer : public Component {
    COMPONENT(TutorialBasedPointer, Component)
public:
    Ref<TutorialPointer> Pointer;
    Ref<UiRect> CutoutFrame;  // its picture has a hole as large as what is shown
    float CutoutFrameFadeTime = 0.25f;

    void ShowPointer(Ref<UiRect> target, std::function<void()> onClick = {});
    void HidePointer();
    void ShowCutout(Ref<UiRect> target, bool immediate = false);
    void HideCutout();
    void RefreshCutoutTransform();

    void OnCreated() override;
    void OnLateFrame() override;
    void OnDisabled() override;

protected:
    Routine WaitForPointerClick();
    void ShowBoth(Ref<UiRect> target, std::function<void()> onClick);
    static void PressOn(const Ref<UiRect>& control);  // as the player would
    static Ref<UiRect> RectOf(const Ref<Component>& control);
    bool IsReachable() const { return _isReachable; }  // what the hand lies over

private:
    void HandlePointerClick();
    void TakeKeys(const SceneObject& target);
    void TrackPointer();
    void FadeCutout();

    std::function<void()> _onClick;
    Ref<UiRect> _pointerTarget, _cutoutTarget;
    Ref<Image> _cutoutGraphic;
    bool _clicked = false, _isReachable = true;
    bool _isChosen = false;  // by who has a gamepad
    float _cutoutAlpha = 0;
};
