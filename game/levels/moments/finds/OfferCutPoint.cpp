/*
 * Gives finds a check for purchases and a way to register themselves with the level as a source of
 * rewards.
 */
#include "game/levels/moments/finds/OfferCutPoint.h"

#include "game/core/Services.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/levels/manager/LevelManager.h"

DESCRIBE(OfferCutPoint) {}

bool OfferCutPoint::IsPurchased(const std::string& key) {
    auto purchases = The<Zemko::PurchasesSystem::PurchasesManager>;
    // No manager counts as not purchased.
    return purchases && purchases->IsPurchased(key);  // null if a scene runs alone
}
void OfferCutPoint::RegisterReward() {
    if (auto level = The<LevelManager>) level->RegisterRewardModule(this);
}
