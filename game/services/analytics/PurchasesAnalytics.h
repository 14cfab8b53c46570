// Tells the analytics services each thing that the player comes to own by buying it.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"

class PurchasesAnalytics : public Component {
    COMPONENT(PurchasesAnalytics, Component)
public:
    void OnCreated() override;

private:
    void OnPurchase(std::string key, Zemko::PurchasesSystem::PurchaseActionTypes);
};
