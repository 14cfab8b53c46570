// Tells the analytics services what the player buys with the game's own money.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"

class PurchasesAnalytics : public Component {
    COMPONENT(PurchasesAnalytics, Component)
public:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnPurchase(std::string key, Zemko::PurchasesSystem::PurchaseActionTypes);
};
