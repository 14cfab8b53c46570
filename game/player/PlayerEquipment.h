// What the player carries and wears, as the save document keeps it.
#pragma once
#include "game/player/EquipmentSlots.h"

class AppDataStorage;

class PlayerEquipment : public Component {
    COMPONENT(PlayerEquipment, Component)
public:
    using SlotTypes = EquipmentSlots;

    Hook<> EquipChangedEvent;  // after every change

    void Init(Ref<AppDataStorage>);

    int GetItemCount(const std::string& itemKey) const;
    void SetItemCount(const std::string& itemKey, int value, bool autoSave = true);

private:
    Ref<AppDataStorage> _storage;
};
