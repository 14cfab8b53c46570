// The hand that points at a control, and the darkness around the part of the screen that a lesson is about.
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
    // Points from below; near the lower edge from above, or from the side at the right, as prices are above.
    Ref<UiRect> Finger;

    void Ready() { State = States::Ready; }
    void Wait() { State = States::Wait; }

    void OnCreated() override;
    void OnLateFrame() override;

private:
    Vec2 _fingerPlace;
};

// The base of all lessons with a hand. The hand takes over the touches and keys of the control below it. Both
// hand and darkness are hidden while that control can't be reached: on another page, or below a dialog.
class TutorialBasedPointer : public Component {
    COMPONENT(TutorialBasedPointer, Component)
public:
    Ref<TutorialPointer> Pointer;
    Ref<UiRect> CutoutFrame;  // its picture has a hole that fits the lit part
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
    static void PressOn(const Ref<UiRect>& control);  // presses it as the player would
    static Ref<UiRect> RectOf(const Ref<Component>& control);
    bool IsReachable() const { return _isReachable; }  // the control under the hand

private:
    void HandlePointerClick();
    void TakeKeys(const SceneObject& target);
    void TrackPointer();
    void FadeCutout();

    std::function<void()> _onClick;
    Ref<UiRect> _pointerTarget, _cutoutTarget;
    Ref<Image> _cutoutGraphic;
    bool _clicked = false, _isReachable = true;
    bool _isChosen = false;  // highlighted for a gamepad or keys
    float _cutoutAlpha = 0;
};
