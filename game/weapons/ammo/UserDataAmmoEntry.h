// A reserve that is the player's stock of an item: what is used up in a level is gone, and saved at once.
#pragma once
#include "game/weapons/ammo/AmmoEntry.h"

class PlayerEquipment;

class UserDataAmmoEntry : public AmmoEntry {
public:
    UserDataAmmoEntry(Ref<PlayerEquipment> equipment, std::string itemKey)
        : _equipment(equipment), _itemKey(std::move(itemKey)) {}

    int Reserve() const override;  // 1 when it has no end
    void Set(int value) override;
    void Add(int value) override;
    int Take(int request) override;

private:
    bool HasStock() const { return _equipment && !_itemKey.empty(); }

    Ref<PlayerEquipment> _equipment;
    std::string _itemKey;
};
