// Fingers that lie around what the hand holds.
#pragma once

// The bones of one hand. Those of a pose stand for those of a hand with the same place in the lists.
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

// On the point of a weapon that a hand holds, or on the character for its empty hands.
class FingerPose : public FingerBones {
    COMPONENT(FingerPose, FingerBones)
public:
    bool Active = true;
    Ref<SceneObject> HandView;   // a hand to look at while the pose is made; it is no part of the game
    Ref<FingerPoseDataSO> Data;  // in place of bones: those that hold it are made

    void OnCreated() override;
};

// On a hand: turns its fingers to the pose.
class FingerPoser : public FingerBones {
    COMPONENT(FingerPoser, FingerBones)
public:
    bool UsePosition = false;
    float Weight = 1;  // 0: as they are animated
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
    void MakePose(FingerPose&) const;  // with bones for whatever it has none
};
RECORD(FingerPoseDataSO::FingerTransform, Position, Rotation)
