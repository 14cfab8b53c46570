// The button that restores earlier purchases.
#pragma once

namespace Zemko::PurchasesSystem::IAP {

class IAPButtonRestoreView : public Component {
    COMPONENT(IAPButtonRestoreView, Component)
public:
    void OnCreated() override;

private:
    void OnClick();
};

}  // namespace Zemko::PurchasesSystem::IAP
