// What the animator's layers do, and how long it takes to draw a weapon and to put it away.
#pragma once
#include "game/weapons/Weapon.h"

struct WeaponLayerData {
    std::string Name;
    Weapon::EquipTypes EquipType = Weapon::EquipTypes::Empty;
    float ToGripTime = 0, ToEquipTime = 0;      // seconds: until the hand grips it, and from there to the end
    float ToUngripTime = 0, ToHolsterTime = 0;  // the same for putting it away
};
RECORD(WeaponLayerData, Name, EquipType, ToGripTime, ToEquipTime, ToUngripTime, ToHolsterTime)

class HumanoidLayersConfigSO : public Asset {
    ASSET(HumanoidLayersConfigSO, Asset)
public:
    int RecoilIndex = 1;
    int UpperBodyIndex = 6;  // gestures
    int HitIndex = 7;
    int WeaponLayerIndex = 1;
    std::vector<WeaponLayerData> WeaponLayers;
};
