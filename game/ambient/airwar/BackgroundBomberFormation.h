// What a formation of bombers carries: who flies in it, what burns when one is hit, and how all of it gets
// back into place for the next flight.
#pragma once
#include "engine/render/effects/ParticleSystem.h"
#include "game/ambient/airwar/PrefabPool.h"

// On each bomber: fire and smoke before it falls.
class BomberCrashFx : public Component, public IBackgroundPoolResettable {
    COMPONENT(BomberCrashFx, Component)
public:
    std::vector<Ref<ParticleSystem>> preFallEffects;
    bool autoCollectChildrenWhenEmpty = true;  // takes all systems below the bomber
    bool includeInactiveChildren = true;
    bool restartByActivationWhenAlreadyActive = false;

    void PlayPreFall();  // once, until it is reset
    void ResetPlayback() { hasPlayed = false; }
    void ResetForPoolRelease() override;

    void OnCreated() override { Capture(); }

private:
    void CollectEffects();
    void Capture();

    bool hasPlayed = false;
    std::vector<bool> initialEffectActiveStates;  // one for each effect
};

// On the formation: its bombers. Where none are named, its children fly, and fall without a fire.
class BackgroundBomberFormationHeader : public Component {
    COMPONENT(BackgroundBomberFormationHeader, Component)
public:
    struct BomberReference {
        Ref<SceneObject> bomber;
        Ref<BomberCrashFx> crashFx;
    };
    std::vector<BomberReference> bomberReferences;

    void CollectBomberReferencesFromChildren();

    static std::vector<BomberReference> NamedBombers(const SceneObject& formation);  // that are still there
    static std::vector<BomberReference> ChildrenOf(const SceneObject& formation);
};
RECORD(BackgroundBomberFormationHeader::BomberReference, bomber, crashFx)

// On the formation: puts every bomber back where it flew when this was created.
class BackgroundBomberFormationPoolReset : public Component, public IBackgroundPoolResettable {
    COMPONENT(BackgroundBomberFormationPoolReset, Component)
public:
    void ResetForPoolRelease() override;

    void OnCreated() override;

private:
    struct BomberInitialState {
        Ref<SceneObject> bomber, parent;
        Vec3 localPosition;
        Quat localRotation;
        Vec3 localScale;
        bool activeSelf;
        Ref<BomberCrashFx> crashFx;
    };
    std::vector<BomberInitialState> initialStates;
};
