/*
 * Sells one product through the store manager and shows whether it can be bought. UpdateView works
 * out the product's state afresh each time and ends in the wait, normal or purchased look. A press
 * starts the purchase; the outcome arrives through OnPurchaseSuccess or OnPurchaseFail, which
 * redraw first and then invoke the matching event, so listeners find the button already up to
 * date.
 */
#include "game/ui/store/buttons/IAPButtonView.h"

#include "game/core/Services.h"
#include "game/economy/purchases/PurchasesManager.h"

namespace Zemko::PurchasesSystem::IAP {

DESCRIBE(IAPButtonView) {
    FIELDS(ProductData, LabelText, PriceText, NormalState, PurchasedState, WaitState, ClickEvent,
           SuccessEvent, FailEvent, UpdateEvent);
    METHODS(UpdateView, OnClick, OnInit, RemovePurchase);
}

// A consumable never counts as owned, so it can be bought again. A non-consumable needs just the
// receipt; a subscription must be active as well, so a lapsed one is for sale again.
bool IAPButtonView::IsPurchased(const platform::StoreProduct& product) {
    using platform::ProductKind;
    if (!product.HasReceipt || product.Definition.Kind == ProductKind::Consumable) return false;
    return product.Definition.Kind == ProductKind::NonConsumable || product.IsSubscriptionActive;
}

// An item that the player has bought for gold isn't sold to him again for real money.
static bool IsHisAlready(const platform::StoreProduct& product) {
    auto purchases = The<PurchasesManager>;
    return product.Definition.Kind == platform::ProductKind::NonConsumable && purchases &&
           purchases->IsPurchased(product.Definition.Id);
}

// ---- Looks
void IAPButtonView::UpdateView() {
    // Connects on the first call only, whoever makes it, so Click isn't added twice. SetState
    // needs _button, so this comes before every return.
    if (!_button) {
        _button = Obj().GetComponent<Button>();
        _button->Click.Add(this, &IAPButtonView::OnClick);
    }
    if (IAPManager::State() != IAPManager::States::Ready) return SetWaitState();
    if (!ProductData) {
        LogError(*this, "ProductData is null");
        return SetWaitState();
    }
    const platform::StoreProduct* product = The<IAPManager>->GetProduct(ProductData->ID);
    if (!product) {
        LogError(*this, "Product not found by ProductData ({0})", ProductData->ID);
        return SetWaitState();
    }
    if (IsPurchased(*product) || IsHisAlready(*product)) SetPruchasedState(*product);
    else SetNormalState(*product);
}

// Objects that aren't set are skipped.
void IAPButtonView::SetState(const Ref<SceneObject>& state) {
    for (const Ref<SceneObject>& it : {NormalState, PurchasedState, WaitState})
        if (it) it->SetActive(it == state);
    _button->Interactable = state == NormalState;
}
void IAPButtonView::SetWaitState() {
    SetState(WaitState);
    // There is no price to show in this state, so an earlier one is cleared.
    if (PriceText) PriceText->SetText("");
}
void IAPButtonView::SetNormalState(const platform::StoreProduct& product) {
    SetState(NormalState);
    if (PriceText) PriceText->SetText(GetPriceString(product));
}
void IAPButtonView::SetPruchasedState(const platform::StoreProduct&) {
    SetState(PurchasedState);
}

// ---- Purchases
void IAPButtonView::OnClick() {
    if (IAPManager::State() != IAPManager::States::Ready) return;
    The<IAPManager>->BuyProduct(ProductId());
    ClickEvent.Invoke(ProductData);
}
void IAPButtonView::OnUpdate() {
    UpdateView();
    UpdateEvent.Invoke(ProductData);
}
void IAPButtonView::OnPurchased() {
    UpdateView();
    SuccessEvent.Invoke(ProductData);
}
void IAPButtonView::OnPurchasedFail() {
    UpdateView();
    FailEvent.Invoke(ProductData);
}
void IAPButtonView::RemovePurchase() {
    if (The<IAPManager>) The<IAPManager>->RemoveProduct(ProductId());
}

}  // namespace Zemko::PurchasesSystem::IAP
