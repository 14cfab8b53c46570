#include "game/characters/outfits/OutfitItem.h"

DESCRIBE(OutfitItem) {
    FIELDS(RigRoot, SlotPoint0, SlotPoint1, PointerBone, Pointer);
}

void OutfitItem::SetPointerParent(Ref<SceneObject> parent) {
    if (!parent || !Pointer) return;
    std::optional<Pose> onBone;
    if (PointerBone) onBone = PointerBone->Pose().Back() * Pointer->Pose();
    Pointer->SetParentKeepingWorld(parent.Get());
    if (onBone) Pointer->SetPose(parent->Pose() * *onBone);
}

void OutfitItem::RemoveOriginRig() {
    if (RigRoot) World::Destroy(*RigRoot);
}
void OutfitItem::OnDestroyed() {
    if (Pointer) World::Destroy(*Pointer);  // the pointer may hang on the wearer
}
