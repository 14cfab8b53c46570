// Tells the analytics services of purchases in the store.
#pragma once
#include "game/economy/store/IAPProducts.h"
#include "platform/Store.h"

// Purchases in the store.
class IAPAnalytics : public Component {
    COMPONENT(IAPAnalytics, Component)
public:
    // A store button was pressed; purchases from now on come from there.
    void OnIAPClick(const std::string& productId, const std::string& placement);
    std::string GetPlacement(const platform::StoreProduct&) const { return _lastPlacement; }

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnSuccess(const platform::StoreProduct&);
    void OnFail(const platform::StoreProduct&, std::string message);

    std::string _lastPlacement = "none";
};

// Beside a store button: where the player bought.
class IAPButtonAnalytics : public Component {
    COMPONENT(IAPButtonAnalytics, Component)
public:
    std::string Placement = "store";
    void OnCreated() override;

private:
    void OnClick(Ref<Zemko::PurchasesSystem::IAP::IAPProductDataSO> product);
};
