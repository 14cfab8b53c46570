#include "game/levels/moments/CinematicSequence.h"

#include "engine/storage/Preferences.h"
#include "game/core/Services.h"
#include "game/levels/moments/CinematicCameraTarget.h"
#include "game/player/IPlayerScreen.h"

DESCRIBE(CinematicSequence) {
    FIELDS(CinematicTargets, _ppKey, OnComplete);
}

void CinematicSequence::OnStarted() {
    if (Preferences::Has(_ppKey)) OnComplete.Invoke();
    else StartRoutine(Tour());
}
Routine CinematicSequence::Tour() {
    if (auto screen = The<IPlayerScreen>) screen->HideAll();
    for (const Ref<CinematicCameraTarget>& shot : CinematicTargets) {
        shot->SetTarget();
        co_await Seconds{shot->Duration};
    }
    Preferences::SetInt(_ppKey, 1);
    Preferences::Flush();
    OnComplete.Invoke();
}
