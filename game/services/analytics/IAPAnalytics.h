// Tells the analytics services of purchases in the store.
#pragma once
#include "game/economy/store/IAPProducts.h"
#include "platform/store/IStore.h"

class IAPAnalytics : public Component {
    COMPONENT(IAPAnalytics, Component)
public:
    // A store button was pressed; purchases from now on come from there.
    void OnIAPClick(const std::string& productId, const std::string& placement);
    std::string GetPlacement(const platform::StoreProduct&) const { return _lastPlacement; }

    void OnCreated() override;

private:
    void OnSuccess(const platform::StoreProduct&);
    void OnFail(const platform::StoreProduct&, std::string message);

    std::string _lastPlacement = "none";
};
