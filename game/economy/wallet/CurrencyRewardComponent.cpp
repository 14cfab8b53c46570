#include "game/economy/wallet/CurrencyRewardComponent.h"

#include "game/core/Services.h"
#include "game/economy/wallet/WalletManager.h"

DESCRIBE(CurrencyRewardComponent) {
    FIELDS(Placement, Items);
    METHODS(Earn);
}

void CurrencyRewardComponent::Earn() {
    auto wallet = The<GamePurchases::WalletManager>;
    if (Items.empty() || !wallet) return;  // a scene may be opened without the game's services
    if (Placement.empty()) LogError("{0}: Placement is null", this);
    for (const Item& item : Items) {
        auto earned = GamePurchases::TransactionData::CreateEarn(item.CurrencyType, Placement);
        wallet->Earn(item.Count, earned);
    }
}
