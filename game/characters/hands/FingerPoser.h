// Fingers that lie around what the hand holds.
#pragma once

// The bones of a hand; those of a pose stand for those of the hand with the same place in the lists.
struct FingerBones {
    std::vector<Ref<SceneObject>> PalmBones, Thumb, Index, Middle, Ring, Pinky;
};
RECORD(FingerBones, PalmBones, Thumb, Index, Middle, Ring, Pinky)

// On the point of a weapon that a hand holds.
class FingerPose : public Component {
    COMPONENT(FingerPose, Component)
public:
    bool Active = true;
    FingerBones Bones;
};

// On a hand: turns its fingers to the pose.
class FingerPoser : public Component {
    COMPONENT(FingerPoser, Component)
public:
    bool UsePosition = false;
    float Weight = 1;  // 0: as they are animated
    Ref<FingerPose> DefaultPose, TargetPose;
    FingerBones Bones;

    void SetPose(Ref<FingerPose> pose) { TargetPose = pose ? pose : DefaultPose; }
    void SetDefaultPose() { TargetPose = DefaultPose; }

    void OnLateFrame() override;
};
