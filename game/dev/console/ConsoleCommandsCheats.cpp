// Cheats, in the running level.
#include "engine/render/MeshRenderer.h"
#include "game/characters/Humanoid.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/weapons/guns/Weapon_Rifle.h"

// Logs the cheat, so that whoever measures the game sees that it wasn't played fairly.
static Ref<PlayerHumanoid> PlayerWhoCheats(std::string_view cheat) {
    auto level = The<LevelManager>;
    // Without a level or a player the caller gets an empty reference, and no cheat is logged.
    if (!level || !level->GetPlayer()) return {};
    LogWarning("Cheat: {0}", cheat);
    return level->GetPlayer();
}

void ConsoleCommands::Overheal() {
    constexpr float kHealth = 10000;
    Ref<PlayerHumanoid> player = PlayerWhoCheats("overheal");
    if (!player) return;
    // The maximum is raised first, as a health of 10000 would otherwise stand above it.
    player->HealthController->MaxHealth = kHealth;
    player->HealthController->AddHealthUpTo(kHealth, kHealth);
}

void ConsoleCommands::SuperWeapon() {
    Ref<PlayerHumanoid> player = PlayerWhoCheats("superweapon");
    // Slots[0] may only be read when there is a slot. The cheat has been logged by now, even if
    // nothing is changed below.
    if (!player || player->Controlled->Inventory->SlotsCount() == 0) return;
    // Only the first slot counts, and an item there that is no Weapon_Rifle is left as it is.
    auto* rifle = Cast<Weapon_Rifle>(player->Controlled->Inventory->Slots[0].Item.Get());
    if (!rifle) return;
    auto reserve = player->Controlled->WeaponController->GetAmmoEntry(rifle);
    rifle->Damage = 1000;
    // Makes every mesh of the rifle glow red, so the cheat can be seen.
    for (const Ref<MeshRenderer>& part : rifle->Obj().GetComponentsInChildren<MeshRenderer>())
        part->OwnMaterial().Set("_EmissionColor", Colour{1, 0, 0, 1});
    // A rifle without an ammo entry still keeps its new damage and colour.
    if (reserve) reserve->SetInfinity(true);
}
