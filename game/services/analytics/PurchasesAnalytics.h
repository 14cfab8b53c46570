// Reports each item that the player buys to the analytics services.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"

class PurchasesAnalytics : public Component {
    COMPONENT(PurchasesAnalytics, Component)
public:
    void OnCreated() override;

private:
    void OnPurchase(std::string key, Zemko::PurchasesSystem::PurchaseActionTypes);
};
