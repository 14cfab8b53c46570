#include "game/player/PlayerEquipment.h"

#include "game/core/save/AppDataStorage.h"

DESCRIBE(PlayerEquipment) {
    FIELDS(EquipChangedEvent);
}

void PlayerEquipment::Init(Ref<AppDataStorage> storage) {
    _storage = storage;
    if (!storage->Data().Equipment) storage->Edit([](AppData& data) { data.Equipment.emplace(); });
}

int PlayerEquipment::GetItemCount(const std::string& itemKey) const {
    for (const ItemCountEntry& entry : _storage->Data().Equipment->ItemCounts)
        if (!itemKey.empty() && entry.ItemKey == itemKey) return entry.Count;
    return 0;
}

void PlayerEquipment::SetItemCount(const std::string& itemKey, int value, bool autoSave) {
    _storage->Edit([&](AppData& data) {
        auto& counts = data.Equipment->ItemCounts;
        auto entry =
            std::find_if(counts.begin(), counts.end(), [&](auto& count) { return count.ItemKey == itemKey; });
        if (itemKey.empty()) return;
        if (entry == counts.end()) counts.push_back({itemKey, value});
        else entry->Count = value;
    });
    if (autoSave) _storage->Save();
    EquipChangedEvent.Invoke();
}
