// A piece of clothing. Its model comes with a copy of the rig, which the wearer's bones replace.
#pragma once

class OutfitItem : public Component {
    COMPONENT(OutfitItem, Component)
public:
    Ref<SceneObject> RigRoot;                 // the root of its own copy of the skeleton
    Ref<SceneObject> SlotPoint0, SlotPoint1;  // where the wearer's first two carried things hang now
    Ref<SceneObject> PointerBone, Pointer;    // the pointer keeps its place at this bone

    bool IsSlotOverriden() const { return SlotPoint0 || SlotPoint1; }
    bool IsPointerOnBone() const { return PointerBone && Pointer; }

    // Hangs the pointer on the wearer's bone as it hung on the outfit's.
    void SetPointerParent(Ref<SceneObject> parent);
    void RemoveOriginRig();  // once the meshes are on the wearer's bones

    void OnDestroyed() override;
};
