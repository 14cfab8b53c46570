// No throw that is shown as safe may hurt the thrower, however far the grenade is upgraded.
#include "engine/content/text/ContentCheck.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"
#include "game/weapons/grenades/Weapon_Grenade.h"

static void CheckThrow(const std::string& path) {
    for (const Ref<Weapon_Grenade>& can : World::FindAll<Weapon_Grenade>(Inactive::Include)) {
        auto data = Content::Find<WeaponDataSO>(path);
        if (!data || !data->Upgrades.IsUpgradeable()) continue;
        float radius = data->Number("Radius", 0.f, data->Upgrades.UpgradeTable->GetMaxLevel());
        if (can->MinThrowDistance <= radius)
            LogError("{0}.prefab: MinThrowDistance={1}, but its blast reaches {2} m", path,
                     can->MinThrowDistance, radius);
    }
}
static const ContentRule kThrows(".prefab", CheckThrow);
