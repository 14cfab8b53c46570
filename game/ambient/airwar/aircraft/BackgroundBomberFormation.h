// What a formation of bombers carries: who flies in it, and how all of it gets back into place for the next
// flight.
#pragma once
#include "game/ambient/airwar/PrefabPool.h"

class BomberCrashFx;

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
