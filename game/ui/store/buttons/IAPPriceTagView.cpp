/*
 * Shows a price beside a store button and refreshes it on the button's UpdateEvent while enabled;
 * without a sale that is the store's own price text.
 */
#include "game/ui/store/buttons/IAPPriceTagView.h"

#include "game/core/Services.h"

namespace Zemko::PurchasesSystem::IAP {

DESCRIBE(IAPPriceTagView) {
    FIELDS(IAPButton, SalePercent, PriceView);
    NEEDS(IAPButton, PriceView);
}

void IAPPriceTagView::OnEnabled() {
    IAPButton->UpdateEvent.Add(this, &IAPPriceTagView::OnButton);
    UpdateView();
}
void IAPPriceTagView::OnDisabled() {
    if (IAPButton) IAPButton->UpdateEvent.Remove(this, &IAPPriceTagView::OnButton);
}

// Rounds the old price to end in .99 or .49, but never below the current price.
double IAPPriceTagView::PriceBefore(double price, double salePercent) {
    // salePercent must be below 1, which UpdateView checks.
    double before = price / (1 - salePercent), whole = std::trunc(before);
    // 4.99 at 0.5 gives 9.98 and so 9.99; 5.10 at 0.5 gives 10.20 and so 9.49.
    double rounded = before - whole > 0.5 ? whole + 0.99 : whole - 0.51;
    // 1.00 at 0.1 gives 1.11, and 0.49 would be below the price, so it becomes 1.99.
    return rounded > price ? rounded : whole + 0.99;
}

void IAPPriceTagView::UpdateView() {
    if (!The<IAPManager>) return;
    const platform::StoreProduct* product = The<IAPManager>->GetProduct(IAPButton->ProductId());
    if (!product) return;
    bool isSale = SalePercent > 0 && SalePercent < 1;
    if (!isSale) return PriceView->SetText(IAPButtonView::GetPriceString(*product));
    char price[64];
    std::snprintf(price, sizeof price, "%.2f", PriceBefore(product->LocalizedPrice, SalePercent));
    PriceView->SetText(Format("{0} {1}", price, product->IsoCurrencyCode));
}

}  // namespace Zemko::PurchasesSystem::IAP
