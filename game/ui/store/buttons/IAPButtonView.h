// A button that sells a product for real money. Its look follows the product's state in the store: not known
// yet, for sale, or owned.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Label.h"
#include "game/economy/store/IAPManager.h"

namespace Zemko::PurchasesSystem::IAP {

class IAPButtonView : public Component, public IStoreButton {
    COMPONENT(IAPButtonView, Component)
public:
    using Data = Ref<IAPProductDataSO>;

    Data ProductData;
    Ref<Label> LabelText, PriceText;                          // both may be missing
    Ref<SceneObject> NormalState, PurchasedState, WaitState;  // one of them is shown
    Hook<Data> ClickEvent, SuccessEvent, FailEvent, UpdateEvent;

    static std::string GetPriceString(const platform::StoreProduct& it) { return it.LocalizedPriceText; }
    static bool IsPurchased(const platform::StoreProduct&);

    void UpdateView();
    void OnClick();
    void OnUpdate();
    void OnPurchased();
    void OnPurchasedFail();
    void OnInit() { UpdateView(); }
    void RemovePurchase();

    void SetWaitState();
    void SetNormalState(const platform::StoreProduct&);
    void SetPruchasedState(const platform::StoreProduct&);

    std::string ProductId() const override { return ProductData ? ProductData->ID : ""; }
    void Refresh() override { OnUpdate(); }
    void OnPurchaseSuccess() override { OnPurchased(); }
    void OnPurchaseFail() override { OnPurchasedFail(); }
    void OnEnabled() override { UpdateView(); }

private:
    void SetState(const Ref<SceneObject>& state);

    Ref<Button> _button;
};

}  // namespace Zemko::PurchasesSystem::IAP
