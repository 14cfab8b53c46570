#include "game/characters/ik/AimPoses.h"

DESCRIBE(AimPoseProfileSO) {
    FIELDS(Default, Sidearm, Primary, Throwing);
}
DESCRIBE(AimPoseOffsetSO) {
    FIELDS(Data);
}

static AimPoseOffsetData AimPoseProfileSO::*OffsetOf(Weapon::EquipTypes type) {
    switch (type) {
        case Weapon::EquipTypes::Sidearm: return &AimPoseProfileSO::Sidearm;
        case Weapon::EquipTypes::Primary: return &AimPoseProfileSO::Primary;
        case Weapon::EquipTypes::Throwing: return &AimPoseProfileSO::Throwing;
        case Weapon::EquipTypes::Empty: break;
    }
    return &AimPoseProfileSO::Default;
}
const AimPoseOffsetData& AimPoseProfileSO::GetOffset(Weapon::EquipTypes type) const {
    return this->*OffsetOf(type);
}
void AimPoseProfileSO::SetOffset(Weapon::EquipTypes type, AimPoseOffsetData offset) {
    offset.NormalizeRotation();
    this->*OffsetOf(type) = offset;
}

Ref<AimPoseProfileSO> AimPoseOffsets::Get(AimPoseTypes type) const {
    switch (type) {
        case AimPoseTypes::CoverIdle: return CoverIdle;
        case AimPoseTypes::CoverSitLeft: return CoverSitLeft;
        case AimPoseTypes::CoverSitRight: return CoverSitRight;
        case AimPoseTypes::CoverStandLeft: return CoverStandLeft;
        case AimPoseTypes::CoverStandRight: return CoverStandRight;
        default: return CoverEmpty;
    }
}
