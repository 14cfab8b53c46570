// Shows and hides a part of the interface: moves, turns, scales and fades it between two looks, in real time.
#pragma once
#include "engine/math/Curve.h"
#include "engine/ui/Canvas.h"

class SimpleUIAnimator : public Component {
    COMPONENT(SimpleUIAnimator, Component)
public:
    enum class AnimationState { Showing, Showed, Hiding, Hidden };

    float AnimValue = 1;                                // 0 hidden, 1 shown
    float AnimTime = 1;                                 // seconds for the whole animation
    bool StartWithAnim = false, StartOnEnable = false;  // shows itself after StartDelay
    float StartDelay = 0;
    bool HideOnDisable = false;
    bool DisableTargetOnHide = true;
    bool Pos = false, Rot = false, Scale = false, Alpha = true;  // what changes
    Vec2 pos_start, pos_end;
    Quat rot_start, rot_end;
    Vec3 scale_start{1, 1, 1}, scale_end{1, 1, 1};
    float alpha_start = 0, alpha_end = 1;
    Curve pos_curve = Curve::EaseInOut(0, 0, 1, 1), rot_curve = pos_curve, scale_curve = pos_curve;
    std::vector<Ref<SimpleUIAnimator>> LinkedAnimators;  // they follow this one
    Hook<> OnStartShow, OnEndShow, OnStartHide, OnEndHide;

    void Init();
    void Show() { Show(0); }
    void Show(float delay);
    void Hide();

    AnimationState State() const { return _state; }
    bool Showed() const { return _state <= AnimationState::Showed; }  // or about to be
    bool IsShowed() const { return _state == AnimationState::Showed; }
    bool IsHidden() const { return _state == AnimationState::Hidden; }

    void OnStarted() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ShowFromNothing();
    void Apply();
    void SetAtOnce(AnimationState);
    Routine ShowRoutine(float delay);
    Routine HideRoutine();

    AnimationState _state = AnimationState::Hidden;
    Ref<UiRect> _Target;
    Ref<CanvasGroup> _CanvGroup;  // on its own object
    bool _isInited = false;
};
