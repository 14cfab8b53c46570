#include "game/characters/body/HumanoidBodyPart.h"

DESCRIBE(HumanoidBodyPart) {
    FIELDS(PartType);
}

HumanoidBodyPart::PartTypes HumanoidBodyPart::PartOf(const DamageData& hit) {
    auto part = hit.HitObject ? hit.HitObject->GetComponent<HumanoidBodyPart>() : nullptr;
    return part ? part->PartType : PartTypes::None;
}
bool HumanoidBodyPart::IsHeadshot(const DamageData& hit) {
    return PartOf(hit) == PartTypes::Head && hit.Type != DamageTypes::Explosion &&
           hit.Type != DamageTypes::Fire;
}
