#include "game/levels/moments/finds/OfferCutPoint.h"

#include "game/core/Services.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/levels/manager/LevelManager.h"

DESCRIBE(OfferCutPoint) {}

bool OfferCutPoint::IsPurchased(const std::string& key) {
    return The<Zemko::PurchasesSystem::PurchasesManager>::Instance->IsPurchased(key);
}
void OfferCutPoint::RegisterReward() {
    if (Ref<LevelManager> level = LevelManager::Instance()) level->RegisterRewardModule(this);
}
