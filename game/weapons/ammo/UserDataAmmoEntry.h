// A reserve backed by the player's stock of an item: what a level uses up is gone for good and saved at once.
#pragma once
#include "game/weapons/ammo/AmmoEntry.h"

class PlayerEquipment;

class UserDataAmmoEntry : public AmmoEntry {
public:
    UserDataAmmoEntry(Ref<PlayerEquipment> equipment, std::string itemKey)
        : _equipment(equipment), _itemKey(std::move(itemKey)) {}

    int Reserve() const override;  // 1 if the stock is infinite
    void Set(int value) override;
    void Add(int value) override;
    int Take(int request) override;

private:
    bool HasStock() const { return _equipment && !_itemKey.empty(); }

    Ref<PlayerEquipment> _equipment;
    std::string _itemKey;
};
