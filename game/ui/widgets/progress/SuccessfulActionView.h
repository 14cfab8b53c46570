// Shows that an action has succeeded: a frame opens, a check mark is drawn, and both disappear again.
#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/pictures/Image.h"

class SuccessfulActionView : public Component {
    COMPONENT(SuccessfulActionView, Component)
public:
    enum class State { Hidden, Showing, Visible, Hiding };

    Ref<Image> MarkView;  // drawn by increasing its fill
    Ref<UiRect> Frame;    // opens to its width in the scene
    bool ShowOnEnable = true;
    bool AutoHide = true;                                                      // hides after StayDelay
    float ShowTime = 0.25f, MarkTime = 0.5f, StayDelay = 2, HideTime = 0.25f;  // seconds
    Ref<AudioClip> NotificationClip;
    Hook<> StartEvent, EndEvent;

    bool IsVisible() const { return _state == State::Showing || _state == State::Visible; }
    void Show();
    void RestartShow();
    void Hide();           // switches its object off at the end
    void HideImmediate();  // without EndEvent

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine ShowAll();
    Routine HideAll();
    Routine MoveFrame(float target, float duration);
    Routine MoveMark(float target, float duration);
    float Opening() const;  // 0 closed, 1 open
    void SetOpening(float);
    void Reset();
    void SwitchOff();

    Ref<CanvasGroup> _canvasGroup;
    float _markFrameSize = 128;
    State _state = State::Hidden;
    bool _showAfterEnable = false, _isInitialized = false;
    RoutineHandle _view;
};
