#include "game/services/analytics/IAPButtonAnalytics.h"

#include "game/core/Services.h"
#include "game/economy/store/IAPButtonView.h"
#include "game/services/analytics/IAPAnalytics.h"

using Zemko::PurchasesSystem::IAP::IAPButtonView;
using Zemko::PurchasesSystem::IAP::IAPProductDataSO;

DESCRIBE(IAPButtonAnalytics) {
    FIELDS(Placement);
}

void IAPButtonAnalytics::OnCreated() {
    Obj().GetComponent<IAPButtonView>()->ClickEvent.Add(this, &IAPButtonAnalytics::OnClick);
}
void IAPButtonAnalytics::OnClick(Ref<IAPProductDataSO> product) {
    if (The<IAPAnalytics>) The<IAPAnalytics>->OnIAPClick(product->ID, Placement);
}
