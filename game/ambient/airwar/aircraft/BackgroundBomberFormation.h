// Components of a bomber formation: one lists the bombers that fly in it, the other puts them back into place
// for the next flight.
#pragma once
#include "game/ambient/airwar/PrefabPool.h"

class BomberCrashFx;

// Lists the bombers of a formation. If none are listed, its children fly, and fall without fire effects.
class BackgroundBomberFormationHeader : public Component {
    COMPONENT(BackgroundBomberFormationHeader, Component)
public:
    struct BomberReference {
        Ref<SceneObject> bomber;
        Ref<BomberCrashFx> crashFx;
    };
    std::vector<BomberReference> bomberReferences;

    void CollectBomberReferencesFromChildren();

    static std::vector<BomberReference> NamedBombers(const SceneObject& formation);  // those that still exist
    static std::vector<BomberReference> ChildrenOf(const SceneObject& formation);
};
RECORD(BackgroundBomberFormationHeader::BomberReference, bomber, crashFx)

// Puts every bomber of a formation back to where it was when this component was created.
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
