/*
 * Plays a bomber's fire and smoke once, and puts the effects back when the bomber returns to its
 * pool. Capture notes at creation which effect objects were active, and ResetForPoolRelease
 * restores that state by index. The two lists must therefore stay equally long.
 */
#include "game/ambient/airwar/aircraft/BomberCrashFx.h"

DESCRIBE(BomberCrashFx) {
    FIELDS(preFallEffects, autoCollectChildrenWhenEmpty, includeInactiveChildren,
           restartByActivationWhenAlreadyActive);
    METHODS(PlayPreFall, ResetPlayback);
}

void BomberCrashFx::CollectEffects() {
    if (autoCollectChildrenWhenEmpty && preFallEffects.empty())
        preFallEffects = Obj().GetComponentsInChildren<ParticleSystem>(
            includeInactiveChildren ? Inactive::Include : Inactive::Skip);
}

void BomberCrashFx::Capture() {
    CollectEffects();
    initialEffectActiveStates.clear();
    // A missing effect is noted as inactive instead of being skipped, which keeps the indices
    // aligned.
    for (auto& effect : preFallEffects)
        initialEffectActiveStates.push_back(effect && effect->Obj().ActiveSelf());
}

void BomberCrashFx::PlayPreFall() {
    if (std::exchange(hasPlayed, true)) return;
    CollectEffects();
    for (auto& effect : preFallEffects) {
        if (!effect) continue;
        if (restartByActivationWhenAlreadyActive) effect->Obj().SetActive(false);
        effect->Obj().SetActive(true);
        if (effect->Obj().Active() && !effect->IsPlaying()) effect->Play();
    }
}

void BomberCrashFx::ResetForPoolRelease() {
    hasPlayed = false;
    CollectEffects();
    // The effect list has changed in size since the last capture, so the old states no longer
    // match it.
    if (initialEffectActiveStates.size() != preFallEffects.size()) Capture();
    for (size_t i = 0; i < preFallEffects.size(); ++i) {
        auto& effect = preFallEffects[i];
        if (!effect) continue;
        effect->Stop();
        effect->Clear();
        effect->Obj().SetActive(initialEffectActiveStates[i]);
    }
}
