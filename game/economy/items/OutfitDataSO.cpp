#include "game/economy/items/OutfitDataSO.h"

DESCRIBE(OutfitDataSO) {
    FIELDS(ModelType, OutfitType, Armor);
}

int OutfitDataSO::GetHealth(int upgradeIndex) const {
    return Upgrades.IsUpgradeable() ? Upgrades.GetParameterI(*this, "Health", 0, upgradeIndex) : 0;
}

DamageData OutfitDataSO::DamageAbsorb(DamageData damage) const {
    if (Armor) damage.Value = Armor->Absorb(damage);
    return damage;
}
