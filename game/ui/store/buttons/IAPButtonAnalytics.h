// On a store button's object: tells the analytics where the player made the purchase.
#pragma once
#include "game/economy/store/IAPProducts.h"

class IAPButtonAnalytics : public Component {
    COMPONENT(IAPButtonAnalytics, Component)
public:
    std::string Placement = "store";
    void OnCreated() override;

private:
    void OnClick(Ref<Zemko::PurchasesSystem::IAP::IAPProductDataSO> product);
};
