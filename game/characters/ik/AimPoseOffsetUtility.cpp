#include "game/characters/ik/AimPoseOffsetUtility.h"

#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/ik/HumanoidIK.h"

namespace AimPoseOffsetUtility {

AimPoseOffsetData CalculateOffset(const SceneObject& aimReference, const SceneObject& hand, Vec3 correction) {
    Pose wanted = hand.Pose() * Pose{{}, Euler(correction)};
    if (const SceneObject* parent = aimReference.Parent()) wanted = parent->Pose().Back() * wanted;
    return {wanted.Position, EulerAngles(wanted.Rotation)};
}

AimPoseOffsetData GetSweetAimPoseOffset(const HumanoidBody& body) {
    const HumanoidIK& ik = *body.IKController;
    return CalculateOffset(*ik.AimReference, *body.RightItemSocket, ik.HandAxisCorrection);
}

void SetSweetAimPoseOffset(Ref<HumanoidBody> body) {
    if (!body) return LogError("HumanoidConfig is null");
    const HumanoidCombatController& combat = *body->Owner->CombatController;
    const WeaponContext& held = combat.WeaponsController().Context;
    if (!held.Exists()) return LogError("SelectedWeapon is null");
    auto profile = combat.AimPoses.Get(combat.ResolveAimPoseType());
    if (!profile) return LogError(*body, "the pose has no profile");
    profile->SetOffset(held.Weapon->EquipType, GetSweetAimPoseOffset(*body));
}

void PrintSweetAimPoseOffset(Ref<HumanoidBody> body) {
    if (!body) return LogError("HumanoidConfig is null");
    AimPoseOffsetData offset = GetSweetAimPoseOffset(*body);
    auto text = [](Vec3 v) { return Format("[{0} {1} {2}]", v.x, v.y, v.z); };
    LogInfo("Primary={PositionOffset={0} RotationOffset={1}}", text(offset.PositionOffset),
            text(offset.RotationOffset));
}

void RightSocketCorrection(HumanoidBody& body) {
    const HumanoidIK& ik = *body.IKController;
    body.RightItemSocket->SetRotation(LookRotation(ik.AimReference->Forward()) *
                                      Euler(ik.HandAxisCorrection));
}

}  // namespace AimPoseOffsetUtility
