#include "game/weapons/targets/SimpleTargetAddforce.h"

DESCRIBE(SimpleTargetAddforce) {
    FIELDS(Target, Joint, DeadJointPosition, LightForce, PowerfulForce);
    NEEDS(Joint);
    METHODS(OnDeath, AddForceLight, AddForcePowerful);
}

void SimpleTargetAddforce::OnDeath() {
    if (Joint) Joint->Target = DeadJointPosition;
}

void SimpleTargetAddforce::AddForceLight(Vec3 way, Vec3 point, Ref<SceneObject>) {
    if (Target) Target->AddForceAt(way * LightForce, point, ForceMode::Impulse);
}

void SimpleTargetAddforce::AddForcePowerful(Vec3 way, Vec3 point, Ref<SceneObject>) {
    if (Target) Target->AddForceAt(way * PowerfulForce, point, ForceMode::Impulse);
}
