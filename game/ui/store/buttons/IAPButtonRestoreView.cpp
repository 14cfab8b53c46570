/*
 * Turns a press of the Button on the same object into a RestorePurchases call on the IAPManager;
 * without that service the press does nothing.
 */
#include "game/ui/store/buttons/IAPButtonRestoreView.h"

#include "engine/ui/controls/Button.h"
#include "game/core/Services.h"
#include "game/economy/store/IAPManager.h"

namespace Zemko::PurchasesSystem::IAP {

DESCRIBE(IAPButtonRestoreView) {}

void IAPButtonRestoreView::OnCreated() {
    Obj().GetComponent<Button>()->Click.Add(this, &IAPButtonRestoreView::OnClick);
}
void IAPButtonRestoreView::OnClick() {
    if (The<IAPManager>) The<IAPManager>->RestorePurchases();
}

}  // namespace Zemko::PurchasesSystem::IAP
