/*
 * Turns the deal for the selected item into visible controls and handles leaving the shop.
 * ShowDeal only displays what the deal says; the rules about price and ownership are not decided
 * here.
 */
#include "game/ui/equipment/shops/ItemShop.h"

#include "game/app/config/GameConfig.h"
#include "game/economy/wallet/CurrencyTypes.h"

using GamePurchases::CurrencyTypes;

DESCRIBE(ItemShop) {
    FIELDS(Placement, NonSelectedControls, LockedControls, BuyControls, PurchasedControls, BuyMoneyButton,
           BuyGoldButton, ItemNameView, ItemAboutView, CloseButton, TryCloseEvent);
    NEEDS(NonSelectedControls, LockedControls, BuyControls, PurchasedControls, BuyMoneyButton, BuyGoldButton,
          ItemNameView, CloseButton);
    METHODS(TryClose);
}

void ItemShop::Init(Ref<EquipmentPreviewController> previewController) {
    _previewController = previewController;
    CloseButton->Click.Add(this, &ItemShop::TryClose);
}
void ItemShop::TryClose() {
    // The hook runs before the page is asked to go back, so its listeners act while the shop is
    // still open.
    TryCloseEvent.Invoke();
    RequestBack();
}

void ItemShop::ShowDeal(const ItemDeal& deal) {
    NonSelectedControls->SetActive(!_selectedItemData);
    LockedControls->SetActive(deal.IsLocked);
    // An item for the club shows this block even if it cannot be bought; the price buttons inside
    // then stay hidden.
    BuyControls->SetActive(deal.CanBuy || deal.IsForClub);
    PurchasedControls->SetActive(deal.CanTake);

    auto showPrice = [&](const Ref<ButtonContent>& button, CurrencyTypes currency) {
        // At most one of the two buttons is visible. A price in Reward shows neither, and the
        // charms shop adds its own block for that.
        button->Obj().SetActive(deal.CanBuy && deal.Price.Type == currency);
        button->SetText(GameConfig::FormatNumber(deal.Price.Value));
    };
    showPrice(BuyMoneyButton, CurrencyTypes::Money);
    showPrice(BuyGoldButton, CurrencyTypes::Gold);
    if (!ItemAboutView) return;
    ItemAboutView->Obj().Parent()->SetActive(bool(_selectedItemData));
    if (!_selectedItemData) return;
    ItemNameView->SetText(_selectedItemData->ShopData.Name);
    ItemAboutView->SetText(_selectedItemData->ShopData.Description);
}
