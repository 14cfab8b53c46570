#include "game/dev/workshop/range/PlayerTester.h"

#include "game/characters/inventory/Inventory.h"
#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/weapons/grenades/Weapon_Grenade.h"

DESCRIBE(PlayerTester) {}

void PlayerTester::OnStarted() {
    constexpr size_t kGrenadeSlot = 2;
    constexpr int kPlenty = 100;
    GetPlayer = The<LevelManager> ? The<LevelManager>->GetPlayer() : nullptr;
    if (!GetPlayer) return LogError(*this, "there is no level with a player");
    auto& slots = GetPlayer->Controlled->Inventory->Slots;
    if (slots.size() <= kGrenadeSlot) return;
    auto* grenade = Cast<Weapon_Grenade>(slots[kGrenadeSlot].Item.Get());
    if (!grenade) return;
    grenade->UseCustomCount = true;
    grenade->SetCount(kPlenty);
}
