// Sits on each bomber and shows fire and smoke before it falls.
#pragma once
#include "engine/render/effects/ParticleSystem.h"
#include "game/ambient/airwar/PrefabPool.h"

class BomberCrashFx : public Component, public IBackgroundPoolResettable {
    COMPONENT(BomberCrashFx, Component)
public:
    std::vector<Ref<ParticleSystem>> preFallEffects;
    bool autoCollectChildrenWhenEmpty = true;  // takes all particle systems below the bomber
    bool includeInactiveChildren = true;
    bool restartByActivationWhenAlreadyActive = false;

    void PlayPreFall();  // plays only once until it is reset
    void ResetPlayback() { hasPlayed = false; }
    void ResetForPoolRelease() override;

    void OnCreated() override { Capture(); }

private:
    void CollectEffects();
    void Capture();

    bool hasPlayed = false;
    std::vector<bool> initialEffectActiveStates;  // one for each effect
};
