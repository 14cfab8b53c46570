// A banner that fades in when an enemy dies by a headshot.
#pragma once
#include "engine/audio/AudioClip.h"
#include "engine/ui/Canvas.h"

class HeadshotNearMiss : public Component {
    COMPONENT(HeadshotNearMiss, Component)
public:
    Ref<CanvasGroup> Target;
    float Duration = 0.8f;  // seconds that the banner stays
    Ref<AudioClip> ShowAudio;

    void Show() { StartRoutine(_ieShow, ShowRoutine()); }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnHeadshotEvent() { Show(); }
    Routine ShowRoutine();

    float _dampVelocity = 0;
    RoutineHandle _ieShow;
};
