// The slots of the player's loadout, numbered as they are saved.
#pragma once

enum class EquipmentSlots {
    None = -1,
    Sidearm,
    Main,
    Sniper,
    Special,
    Throwable1,
    Throwable2,
    Utility1,
    Utility2
};
ENUM(EquipmentSlots, None, Sidearm, Main, Sniper, Special, Throwable1, Throwable2, Utility1, Utility2)

enum class OutfitTypes { None, Headgear, BodyArmor, Top, Pants, Boots, Gloves };
ENUM(OutfitTypes, None, Headgear, BodyArmor, Top, Pants, Boots, Gloves)
