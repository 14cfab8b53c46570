// Shown next to a store button: the product's price before the sale.
#pragma once
#include "game/ui/store/buttons/IAPButtonView.h"

namespace Zemko::PurchasesSystem::IAP {

class IAPPriceTagView : public Component {
    COMPONENT(IAPPriceTagView, Component)
public:
    Ref<IAPButtonView> IAPButton;
    double SalePercent = 0;  // 0.5: half price; 0 or less, 1 or more: no sale
    Ref<Label> PriceView;

    void UpdateView();
    static double PriceBefore(double price, double salePercent);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnButton(IAPButtonView::Data) { UpdateView(); }
};

}  // namespace Zemko::PurchasesSystem::IAP
