#include "game/characters/hands/Fingers.h"

#include "game/core/Order.h"

DESCRIBE(FingerBones) {
    FIELDS(Thumb, Index, Middle, Ring, Pinky, PalmBones);
    METHODS(FillBlenderBonesL, FillBlenderBonesR);
}
DESCRIBE(FingerPose) {
    FIELDS(Active, HandView, Data);
}
DESCRIBE(FingerPoser) {
    FIELDS(UsePosition, Weight, DefaultPose);
    LATE_ORDER(LateOrder::Fingers);
}
DESCRIBE(FingerPoseDataSO) {
    FIELDS(PalmBones, Thumb, Index, Middle, Ring, Pinky);
}

void FingerBones::Fill(char side) {
    struct Names {
        Group Bones;
        const char* Name;
        int Count;
    };
    static constexpr Names groups[] = {
        {&FingerBones::PalmBones, "palm", 4}, {&FingerBones::Thumb, "thumb", 3},
        {&FingerBones::Index, "f_index", 3},  {&FingerBones::Middle, "f_middle", 3},
        {&FingerBones::Ring, "f_ring", 3},    {&FingerBones::Pinky, "f_pinky", 3},
    };
    for (const Names& group : groups) {
        auto& bones = this->*group.Bones;
        bones.clear();
        for (int i = 1; i <= group.Count; ++i)
            bones.push_back(Obj().FindBelow(Format("{0}.0{1}.{2}", group.Name, i, std::string(1, side))));
    }
}

void FingerPose::OnCreated() {
    if (HandView) World::Destroy(*HandView);
    if (Data) Data->MakePose(*this);
}

// Each frame starts again from the animated fingers.
void FingerPoser::OnLateFrame() {
    float weight = Clamp01(Weight);
    if (!TargetPose || !TargetPose->Active || weight <= 0) return;
    for (Group group : kGroups) {
        const auto &own = this->*group, &posed = (*TargetPose).*group;
        for (size_t i = 0; i < std::min(own.size(), posed.size()); ++i) {
            if (!own[i] || !posed[i]) continue;
            own[i]->SetLocalRotation(Nlerp(own[i]->LocalRotation(), posed[i]->LocalRotation(), weight));
            if (UsePosition) own[i]->SetPosition(Lerp(own[i]->Position(), posed[i]->Position(), weight));
        }
    }
}

// ---- Poses as data
using Transforms = std::vector<FingerPoseDataSO::FingerTransform> FingerPoseDataSO::*;
static constexpr Transforms kTransforms[] = {&FingerPoseDataSO::PalmBones, &FingerPoseDataSO::Thumb,
                                             &FingerPoseDataSO::Index,     &FingerPoseDataSO::Middle,
                                             &FingerPoseDataSO::Ring,      &FingerPoseDataSO::Pinky};

void FingerPoseDataSO::SetFromPose(const FingerPose& pose) {
    for (size_t group = 0; group < std::size(kTransforms); ++group) {
        auto& stored = this->*kTransforms[group];
        stored.clear();
        for (const Ref<SceneObject>& bone : pose.*FingerBones::kGroups[group])
            stored.push_back(bone ? FingerTransform{bone->LocalPosition(), bone->LocalRotation()}
                                  : FingerTransform{});
    }
}
void FingerPoseDataSO::MakePose(FingerPose& pose) const {
    for (size_t group = 0; group < std::size(kTransforms); ++group) {
        auto& bones = pose.*FingerBones::kGroups[group];
        while (bones.size() < (this->*kTransforms[group]).size())
            bones.push_back(&World::Create("finger", &pose.Obj()));
    }
    SetToPose(pose);
}
void FingerPoseDataSO::SetToPose(FingerPose& pose) const {
    for (size_t group = 0; group < std::size(kTransforms); ++group) {
        const auto& stored = this->*kTransforms[group];
        const auto& bones = pose.*FingerBones::kGroups[group];
        for (size_t i = 0; i < std::min(stored.size(), bones.size()); ++i) {
            if (!bones[i]) continue;
            bones[i]->SetLocalPosition(stored[i].Position);
            bones[i]->SetLocalRotation(stored[i].Rotation);
        }
    }
}
