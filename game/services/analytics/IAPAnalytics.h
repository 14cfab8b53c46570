// Reports purchases in the store to the analytics services.
#pragma once
#include "game/economy/store/IAPProducts.h"
#include "platform/store/IStore.h"

class IAPAnalytics : public Component {
    COMPONENT(IAPAnalytics, Component)
public:
    // Called when a store button is pressed: purchases from now on are reported as coming from there.
    void OnIAPClick(const std::string& productId, const std::string& placement);
    std::string GetPlacement(const platform::StoreProduct&) const { return _lastPlacement; }

    void OnCreated() override;

private:
    void OnSuccess(const platform::StoreProduct&);
    void OnFail(const platform::StoreProduct&, std::string message);

    std::string _lastPlacement = "none";
};
