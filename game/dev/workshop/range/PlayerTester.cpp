/*
 * Raises the grenade count of the level's player once at the start; FillGrenades is static so that
 * the weapon selector can use it for the slot it has just loaded.
 */
#include "game/dev/workshop/range/PlayerTester.h"

#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/weapons/grenades/Weapon_Grenade.h"

DESCRIBE(PlayerTester) {}

void PlayerTester::OnStarted() {
    constexpr int kGrenadeSlot = 2;
    GetPlayer = The<LevelManager> ? The<LevelManager>->GetPlayer() : nullptr;
    if (!GetPlayer) return LogError(*this, "there is no level with a player");
    FillGrenades(*GetPlayer->Controlled->Inventory, kGrenadeSlot);
}

void PlayerTester::FillGrenades(const Inventory& inventory, int slot) {
    constexpr int kPlenty = 100;
    // A smaller inventory may not have this slot at all; it is then left alone.
    if (slot >= inventory.SlotsCount()) return;
    auto* grenade = Cast<Weapon_Grenade>(inventory.Slots[size_t(slot)].Item.Get());
    if (!grenade) return;
    grenade->UseCustomCount = true;
    grenade->SetCount(kPlenty);
}
