#include "game/ui/hud/kills/HeadshotNearMiss.h"

#include "game/ambient/sound/GlobalAudio.h"
#include "game/core/events/GameEvents.h"

DESCRIBE(HeadshotNearMiss) {
    FIELDS(Target, Duration, ShowAudio);
    NEEDS(Target);
    METHODS(Show);
}

void HeadshotNearMiss::OnEnabled() {
    GameEvents::ActorHeadshotted.Add(this, &HeadshotNearMiss::OnHeadshotEvent);
}
void HeadshotNearMiss::OnDisabled() {
    GameEvents::ActorHeadshotted.Remove(this, &HeadshotNearMiss::OnHeadshotEvent);
}

// Both fades aim past their final value, because SmoothDamp would never quite reach it.
Routine HeadshotNearMiss::ShowRoutine() {
    Target->Obj().SetActive(true);
    GlobalAudio::PlaySystem(ShowAudio);
    Target->Alpha = 0;
    while (Target->Alpha < 1) {
        Target->Alpha = SmoothDamp(Target->Alpha, 1.1f, _dampVelocity, 0.05f, Time::Delta);
        co_await NextFrame{};
    }
    co_await Seconds{Duration};
    while (Target->Alpha > 0) {
        Target->Alpha = SmoothDamp(Target->Alpha, -0.1f, _dampVelocity, 0.45f, Time::Delta);
        co_await NextFrame{};
    }
    Target->Obj().SetActive(false);
}
