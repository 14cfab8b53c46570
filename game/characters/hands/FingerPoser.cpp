#include "game/characters/hands/FingerPoser.h"

DESCRIBE(FingerPose) {
    FIELDS(Active, Bones);
}
DESCRIBE(FingerPoser) {
    FIELDS(UsePosition, Weight, DefaultPose, TargetPose, Bones);
}

void FingerPoser::OnLateFrame() {
    float weight = Clamp01(Weight);
    if (!TargetPose || !TargetPose->Active || weight <= 0) return;
    using Group = std::vector<Ref<SceneObject>> FingerBones::*;
    for (Group group : {&FingerBones::PalmBones, &FingerBones::Thumb, &FingerBones::Index,
                        &FingerBones::Middle, &FingerBones::Ring, &FingerBones::Pinky}) {
        const auto &own = Bones.*group, &posed = TargetPose->Bones.*group;
        for (size_t i = 0; i < std::min(own.size(), posed.size()); ++i) {
            if (!own[i] || !posed[i]) continue;
            own[i]->SetLocalRotation(Slerp(own[i]->LocalRotation(), posed[i]->LocalRotation(), weight));
            if (UsePosition) own[i]->SetPosition(Lerp(own[i]->Position(), posed[i]->Position(), weight));
        }
    }
}
