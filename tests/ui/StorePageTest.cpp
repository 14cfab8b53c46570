// The store's page: what it sells for gold and videos reaches the player, once.
#include "engine/ui/Ui.h"
#include "game/core/Services.h"
#include "game/core/news/AppNotifications.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/dialogs/PopupContainer.h"
#include "game/ui/rewards/RewardsDialog.h"
#include "game/ui/store/RewardSequenceItemView.h"
#include "game/ui/store/ShopItemViews.h"
#include "game/ui/store/StoreScreen.h"
#include "game/ui/store/VipShopItemViews.h"
#include "game/ui/store/VipStoreSequenceView.h"
#include "game/ui/store/buttons/IAPPriceTagView.h"
#include "game/ui/widgets/progress/WaitingLockScreen.h"
#include "platform/ServiceScript.h"
#include "tests/StartedGame.h"

namespace {

using GamePurchases::WalletManager;
using Zemko::PurchasesSystem::IAP::IAPButtonView;

class StorePageTest : public StartedGameTest {
protected:
    // A new player has 100 money, 10 gold and one first aid kit; the sums in the tests below start
    // from these. The locker controller is placed for the purchases with real money, whose tests
    // look for its WaitingLockScreen.
    StorePageTest() {
        Start();
        Place(
            "+ Refusals\n  IAPWaitLockerController PurchaseWaitScreenPrefab=ui/store/lock\n"
            "+ Screens\n  UiRect\n  Canvas\n  CanvasScaler Mode=FitWhole\n  UIScreenController "
            "FindActiveViewOnStart=true\n"
            "  + Store < ui/menu/store");
        Step(0.5);
    }
    static int Count(const char* currency) { return The<WalletManager>->GetCount(currency); }
    static int Have(const char* key) { return The<PlayerEquipment>->GetItemCount(key); }
    // Finds a part of a tile by its path below the rows of the store's list.
    template <class T>
    T& Tile(const std::string& place) {
        return At<T>("Screens/Store/List/Rows/" + place);
    }
};

TEST_F(StorePageTest, ABundleCostsItsPriceAndAThingIsSoldOnce) {
    auto& change = Tile<VipShopItemView_Purchase>("MoneyShelf/bundle_money_s");
    // The price is 20 and the player has 10, so this click is refused and the money stays at 100.
    // With 470 gold the same click takes 20, which leaves 450, and adds 400 money.
    change.BuyClick();  // 10 gold of 20
    EXPECT_EQ(Count("money"), 100);
    The<WalletManager>->SetSystem("gold", 470);
    change.BuyClick();
    EXPECT_EQ(Count("money"), 500);
    EXPECT_EQ(Count("gold"), 450);

    // The crate is bought on another tile, yet the count on this one has to follow.
    auto& cans = Tile<GrenadeVipShopItemView>("Things/Supplies/Shelf/Grenade_Frag");
    std::string before = cans.ItemCountView->Text;
    Tile<VipShopItemView_Purchase>("Things/Supplies/Shelf/bundle_supplies").BuyClick();
    Step(0.1);
    EXPECT_NE(cans.ItemCountView->Text, before);
    EXPECT_TRUE(World::Find<RewardsDialog>()) << "it shows what was in the crate";

    EXPECT_FALSE(Tile<VipShopItemView_IAP>("Things/Once/Shelf/season_1").Obj().Active())
        << "his season hasn't begun";
    Place("+ Attention\n  AttentionController");
    // The page hides the season's tile, but its dialog sells the same thing, and for gold too.
    auto season = Zemko::UISystem::DialogPopupBuilder::TryBuild("ui/dialogs/season");
    season->Show();
    Step(0.5);
    auto card = season->Obj().GetComponentInChildren<VipShopItemView_Purchase>();
    card->BuyClick();
    // No frame runs between the two clicks, so the card is still there for the second one, which
    // must neither sell again nor take the gold below 0.
    card->BuyClick();
    EXPECT_EQ(Count("gold"), 0);
    EXPECT_TRUE(season->Obj().GetComponentInChildren<IAPButtonView>()->PurchasedState->ActiveSelf())
        << "not for real money either";
    Step(0.1);
    // The reference to the card turns false once its object is destroyed. The tile on the page has
    // to go as well, since the thing is owned now.
    EXPECT_FALSE(card || World::FindObject("Screens/Store/List/Rows/Things/Once/Shelf/season_1"));
    EXPECT_EQ(Faults(), std::vector<std::string>());
}

// The first purchase pays double, 10 000 instead of 5 000, so the player comes to 100 + 10 000.
// From then on the tile shows the plain 5 000 and leaves the place of the base count empty.
TEST_F(StorePageTest, AHeapSaysWhatTheFirstAndTheNextOnePay) {
    auto& heap = Tile<VipShopItemView_IAP>("MoneyShelf/money_2");
    EXPECT_EQ(heap.CountView->Text + "/" + heap.BaseCountView->Text, "10 000/5 000");
    heap.BuyButton->OnClick();
    EXPECT_TRUE(World::Find<WaitingLockScreen>());
    // A child made later would be drawn over the waiting screen. The screen has to move behind it
    // in the order of siblings to stay on top and keep the taps.
    SceneObject& dialog = World::Create("Offer", &The<PopupContainer>->Obj());
    Step(0.2);
    EXPECT_GT(World::Find<WaitingLockScreen>()->Obj().SiblingIndex(), dialog.SiblingIndex());
    EXPECT_EQ(Count("money"), 10100);
    EXPECT_EQ(heap.CountView->Text + "/" + heap.BaseCountView->Text, "5 000/");
    // The payment has come long before, and the waiting screen must be gone by now without any
    // tap.
    Step(4);
    EXPECT_FALSE(World::Find<WaitingLockScreen>());
}

// The way out is offered after about a minute: it is hidden at 59 seconds and there at 61.
TEST_F(StorePageTest, WhoGetsNoAnswerFromTheStoreCanGoOnAndIsPaidLater) {
    // The script leaves the first purchase without an answer, and the one after it is answered as
    // usual.
    platform::ServiceScript::Add("store.buy", "never");
    auto& heap = Tile<VipShopItemView_IAP>("MoneyShelf/money_2");
    heap.BuyButton->OnClick();
    Step(59);
    // Late is looked up while it is still inactive, and the same object is checked again two
    // seconds later.
    SceneObject& late = *World::Find<WaitingLockScreen>()->Obj().FindBelow("Late");
    EXPECT_FALSE(late.Active());
    Step(2);
    EXPECT_TRUE(late.Active());
    late.GetComponentInChildren<Button>()->Click.Invoke();
    Step(1);
    EXPECT_FALSE(World::Find<WaitingLockScreen>());
    heap.BuyButton->OnClick();
    Step(5);
    // 100 + 10 000: one payment, and still at the double rate, so the purchase without an answer
    // hasn't used up the first one.
    EXPECT_EQ(Count("money"), 10100);
}

TEST_F(StorePageTest, VideosGiveSuppliesAndTheRowOfTheDay) {
    auto& kit = Tile<UsageItemShopItemView>("Things/Supplies/Shelf/UsageItem_AIDKit");
    // One kit from the start and one for each video make 3.
    for (int i = 0; i < 2; ++i) kit.RewardController->OnReward();
    EXPECT_EQ(Have("UsageItem_AIDKit"), 3);
    EXPECT_EQ(kit.ItemCountView->Text, "HAVE: x3");

    auto& can = Tile<GrenadeVipShopItemView>("Things/Supplies/Shelf/Grenade_Frag");
    EXPECT_FALSE(can.DisableIsFull[0]->ActiveSelf());
    // Lowered to 2 so that there is room for the reward: 2 + 1 fills the count to 3/3.
    The<PlayerEquipment>->SetItemCount("Grenade_Frag", 2);
    can.OnReward();
    EXPECT_EQ(can.ItemCountView->Text, "HAVE: 3/3");

    auto& row = Tile<VipStoreSequenceView>("Row");
    ASSERT_EQ(row.Items.size(), 5u);
    // The first prize is 120 money and the second a kit, which explains the 220 and the fourth
    // kit. The third prize can be seen but has to wait for the rest to pass.
    for (int i = 0; i < 2; ++i) row.OnVideoComplete();
    Step(0.2);
    EXPECT_EQ(Count("money"), 220);
    EXPECT_EQ(Have("UsageItem_AIDKit"), 4);
    EXPECT_EQ(row.Items[1]->State, RewardSequenceItemView::States::Taken);
    EXPECT_EQ(row.Items[2]->State, RewardSequenceItemView::States::Normal);
    EXPECT_FALSE(row.ControllsRoot->ActiveSelf());  // three minutes of rest
    At<VipStoreScreen>("Screens/Store").Obj().SetActive(false);
    // The event arrives on an inactive page and must pay all the same: 10 + 2 gold.
    row.RewardedVideo->EndVideoComplete.Invoke();  // the player left the page before the video opened
    EXPECT_EQ(Count("gold"), 12);
    EXPECT_EQ(Faults(), std::vector<std::string>());
}

// The dot belongs to "store" and is lit by the entry below it, "store/daily_row". It goes out when
// that entry has been seen or its reward taken.
TEST_F(StorePageTest, TheTabsDotGoesOutOnceTheRowIsSeenOrTaken) {
    auto isLit = [] { return The<AppNotifications>->IsActive("store"); };
    Place("+ Row\n  Watchdog_RewardSequence Config=store/daily_row");
    Step(0.1);
    EXPECT_TRUE(isLit());
    SceneObject& page = At<VipStoreScreen>("Screens/Store").Obj();
    // The page was open before the watchdog was placed. Closing and opening it is what makes the
    // row count as seen.
    page.SetActive(false);
    page.SetActive(true);
    Step(0.1);
    EXPECT_FALSE(isLit());
    The<AppNotifications>->Show("store/daily_row");  // the next reward, while the player looks
    Tile<VipStoreSequenceView>("Row").OnVideoComplete();
    EXPECT_FALSE(isLit());
}

TEST_F(StorePageTest, TheWayToMoreGoldLeadsToItsShelf) {
    auto& store = At<VipStoreScreen>("Screens/Store");
    Ui::SetScreen({1280, 720}, 160);
    store.ScrollToGoldSection();
    // The boxes below are read in the same frame, so the layout has to be brought up to date by
    // hand after the scrolling.
    Ui::ForceLayout();
    auto top = [](UiRect& rect) { return rect.ScreenBox().Max.y; };
    UiRect& window = *store.Scroll->Obj().GetComponent<UiRect>();
    EXPECT_NEAR(top(*store.GoldSectionHeader), top(window), 2);
}

TEST(StorePrices, TheOldPriceIsThatBeforeTheSale) {
    using Zemko::PurchasesSystem::IAP::IAPPriceTagView;
    EXPECT_DOUBLE_EQ(IAPPriceTagView::PriceBefore(4.99, 0.5), 9.99);
    EXPECT_DOUBLE_EQ(IAPPriceTagView::PriceBefore(100, 0.5), 199.49);
    // 0.99 / 0.8 is 1.2375. The ending .49 below that would give 0.49, an old price lower than the
    // new one.
    EXPECT_DOUBLE_EQ(IAPPriceTagView::PriceBefore(0.99, 0.2), 1.99);  // not 0.49
    // Both prices are too large for a 32-bit integer, so the whole part must not pass through one.
    EXPECT_DOUBLE_EQ(IAPPriceTagView::PriceBefore(3'000'000'000, 0.5), 5'999'999'999.49);
}

}  // namespace
