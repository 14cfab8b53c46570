// Closes a hand's fingers around what it holds.
#pragma once

// The bones of one hand. A pose's bone belongs to the hand's bone with the same index in the same list.
class FingerBones : public Component {
    COMPONENT(FingerBones, Component)
public:
    std::vector<Ref<SceneObject>> Thumb, Index, Middle, Ring, Pinky, PalmBones;

    // Looks below this object for the names that modelling programs give: "thumb.01.L", "f_index.03.R".
    void FillBlenderBonesL() { Fill('L'); }
    void FillBlenderBonesR() { Fill('R'); }

    using Group = std::vector<Ref<SceneObject>> FingerBones::*;
    static constexpr Group kGroups[] = {&FingerBones::PalmBones, &FingerBones::Thumb, &FingerBones::Index,
                                        &FingerBones::Middle,    &FingerBones::Ring,  &FingerBones::Pinky};

private:
    void Fill(char side);
};

class FingerPoseDataSO;

// Sits on the point where a hand holds a weapon, or on the character for his empty hands.
class FingerPose : public FingerBones {
    COMPONENT(FingerPose, FingerBones)
public:
    bool Active = true;
    Ref<SceneObject> HandView;   // a preview for whoever edits the pose; removed in the game
    Ref<FingerPoseDataSO> Data;  // replaces bones: they are created from it

    void OnCreated() override;
};

// Sits on a hand and turns its fingers to the pose.
class FingerPoser : public FingerBones {
    COMPONENT(FingerPoser, FingerBones)
public:
    bool UsePosition = false;
    float Weight = 1;  // 0: the fingers stay as animated
    Ref<FingerPose> DefaultPose, TargetPose;

    void SetPose(Ref<FingerPose> pose) { TargetPose = pose ? pose : DefaultPose; }
    void SetDefaultPose() { TargetPose = DefaultPose; }

    void OnLateFrame() override;
};

// A pose as data: hands of the same kind share it.
class FingerPoseDataSO : public Asset {
    ASSET(FingerPoseDataSO, Asset)
public:
    struct FingerTransform {
        Vec3 Position;
        Quat Rotation;
    };
    std::vector<FingerTransform> PalmBones, Thumb, Index, Middle, Ring, Pinky;

    void SetFromPose(const FingerPose&);
    void SetToPose(FingerPose&) const;
    void MakePose(FingerPose&) const;  // also creates the bones that the pose lacks
};
RECORD(FingerPoseDataSO::FingerTransform, Position, Rotation)
