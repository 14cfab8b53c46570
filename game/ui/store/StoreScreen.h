// The menu's store page: the club, the daily rewards for videos, and everything sold for real money or gold.
#pragma once
#include "engine/ui/controls/ScrollView.h"
#include "game/ui/menu/IMainMenu.h"
#include "game/ui/tabs/TabContent.h"
#include "game/ui/tabs/TabMenu.h"
#include "game/ui/widgets/layout/ScrollRectResetter.h"

class VipStoreScreen : public Component {
    COMPONENT(VipStoreScreen, Component)
public:
    Ref<ScrollView> Scroll;
    Ref<ScrollRectResetter> ScrollResetter;
    Ref<UiRect> MoneySectionHeader, GoldSectionHeader;

    void Show();
    void Hide() {}
    void ScrollMoneySection() { ScrollToRectTransform(MoneySectionHeader); }
    void ScrollToGoldSection() { ScrollToRectTransform(GoldSectionHeader); }
    void ScrollToRectTransform(Ref<UiRect> target);  // puts the target at the top
};

class StoreScreen : public Component, public IStoreScreen {
    COMPONENT(StoreScreen, Component)
public:
    Ref<Zemko::TabMenu::TabContent> TabContent;
    Ref<VipStoreScreen> VipStore;

    void ShowTab() { TabContent->ShowTab(); }
    void ShowTab(GamePurchases::CurrencyTypes) override;
    void HideTab() { TabContent->HideTab(); }
    void OnTabShowed() { VipStore->Show(); }
    void OnTabHided() { VipStore->Hide(); }
};
