/*
 * Opens the store page, reports the opening to analytics and scrolls the list to a currency's
 * section.
 */
#include "game/ui/store/StoreScreen.h"

#include "engine/ui/Ui.h"
#include "game/core/events/SimpleAnalyticsEvent.h"
#include "sdk/analytics/areas/GameEventsAnalytics.h"

DESCRIBE(VipStoreScreen) {
    FIELDS(Scroll, ScrollResetter, MoneySectionHeader, GoldSectionHeader);
    NEEDS(Scroll);
    METHODS(ScrollMoneySection, ScrollToGoldSection);
}
DESCRIBE(StoreScreen) {
    FIELDS(TabContent, VipStore);
    NEEDS(TabContent, VipStore);
    METHODS((ShowTab), (ShowTab, GamePurchases::CurrencyTypes), HideTab, OnTabShowed, OnTabHided);
}

void StoreScreen::ShowTab(GamePurchases::CurrencyTypes currency) {
    // The tab goes first, because the scroll position is measured on the laid-out page. A currency
    // other than these two only opens the page.
    ShowTab();
    if (currency == GamePurchases::CurrencyTypes::Money) VipStore->ScrollMoneySection();
    if (currency == GamePurchases::CurrencyTypes::Gold) VipStore->ScrollToGoldSection();
}

void VipStoreScreen::Show() {
    VelloranSDK::Module::Analytics::CommonEvents::SendScreenShow("StoreShow");
    SimpleAnalyticsEvent::SendEvent_Orvento("iap_open_store", {}, true);
}

void VipStoreScreen::ScrollToRectTransform(Ref<UiRect> target) {
    Ui::ForceLayout();  // the page may just have been opened
    UiRect& window = *Scroll->Obj().GetComponent<UiRect>();
    float hidden = Scroll->Content->Size().y - window.Size().y;
    // The whole list fits, so there is nowhere to scroll.
    if (hidden <= 0) return;
    float below = Scroll->Content->ToLocal(target->ScreenCorners()[1]).y;
    float way = Scroll->Content->Local().Max.y - below;  // from the start of the list
    Scroll->StopMoving();
    // Example: a list of 3000 in a window of 1000 has 2000 hidden. A header 500 from the start
    // gives 1 - 0.25 = 0.75, where 1 is the start and 0 the end; one at 2600 is clamped to the
    // end.
    Scroll->SetNormalised(1, 1 - std::clamp(way / hidden, 0.f, 1.f));
}
