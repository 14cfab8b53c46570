#include "game/characters/body/HumanoidBodyPart.h"

#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/weapons/targets/AttackTarget.h"

DESCRIBE(HumanoidBodyPart) {
    FIELDS(PartType);
}

HumanoidBodyPart::PartTypes HumanoidBodyPart::PartOf(const DamageData& hit) {
    auto part = hit.HitObject ? hit.HitObject->GetComponent<HumanoidBodyPart>() : nullptr;
    return part ? part->PartType : PartTypes::None;
}
bool HumanoidBodyPart::IsHeadshot(const DamageData& hit) {
    static const DamageTypeSet aimless{
        {DamageTypes::Explosion, DamageTypes::Fire, DamageTypes::Gas, DamageTypes::Impact}};
    return PartOf(hit) == PartTypes::Head && !aimless.Contains(hit.Type);
}

void HumanoidBodyPart::Init(HumanoidBody& body) {
    if (auto receiver = body.Owner->Obj().GetComponent<IDamageable>()) SetDamageReceiver(receiver);
    SetAttackTarget(body.AttackTarget);
}
