/*
 * Reports presses of the IAPButtonView on the same object, with the product's ID and Placement, if
 * the analytics service exists.
 */
#include "game/ui/store/buttons/IAPButtonAnalytics.h"

#include "game/core/Services.h"
#include "game/services/analytics/IAPAnalytics.h"
#include "game/ui/store/buttons/IAPButtonView.h"

using Zemko::PurchasesSystem::IAP::IAPButtonView;
using Zemko::PurchasesSystem::IAP::IAPProductDataSO;

DESCRIBE(IAPButtonAnalytics) {
    FIELDS(Placement);
}

void IAPButtonAnalytics::OnCreated() {
    Obj().GetComponent<IAPButtonView>()->ClickEvent.Add(this, &IAPButtonAnalytics::OnClick);
}
// ClickEvent follows a press, not a completed purchase.
void IAPButtonAnalytics::OnClick(Ref<IAPProductDataSO> product) {
    if (The<IAPAnalytics>) The<IAPAnalytics>->OnIAPClick(product->ID, Placement);
}
