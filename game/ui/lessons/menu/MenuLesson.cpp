/*
 * Works out the next step anew in each frame instead of keeping a step number. OnFrame asks the
 * lesson for its next step until it is learnt, then follows WayBack and calls End. Show acts only
 * when the target changes, which makes the repeated calls harmless. A press rests the lesson for a
 * moment, then the page that is open by then decides.
 */
#include "game/ui/lessons/menu/MenuLesson.h"

#include "game/core/Services.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LocationsDataSO.h"
#include "game/ui/menu/MainMenuController.h"
#include "game/ui/screens/TransitionSettings.h"

static constexpr double kRest = 0.3;  // seconds to wait after a press, while the page changes

DESCRIBE(MenuLesson) {
    FIELDS(Tutorial, Line, LineText, Texts);
    NEEDS(Tutorial, Line, LineText, Pointer);
}

// ---- The lesson
void MenuLesson::OnEnabled() {
    _isLed = _isLearnt = false;
    _target = nullptr;
}
void MenuLesson::OnDisabled() {
    TutorialBasedPointer::OnDisabled();
    if (Line) Line->HideForce();
}

void MenuLesson::OnFrame() {
    if (Time::Real < _restsUntil) return;
    if (!_isLearnt && !HasLearnt()) return Show(Next());
    // Marked once. From then on HasLearnt isn't asked, so a later change can't restart the lesson
    // before it is enabled again.
    if (!std::exchange(_isLearnt, true)) Tutorial->SetAsComplete();
    // A player who was never shown a step has nowhere to be led back from, so the lesson ends at
    // once.
    std::optional<Step> back = _isLed ? WayBack() : std::nullopt;
    if (back) Show(*back);
    else End();
}

void MenuLesson::Show(const Step& step) {
    if (step.Target == _target) return;
    _target = step.Target;
    HidePointer();
    HideCutout();
    // Only the hand and the darkness go. The last text stays, because _isLed is kept and
    // IsReachable is true without a target.
    if (!_target) return;
    _isLed = true;
    LineText->SetText(Texts.at(step.Text));
    ShowPointer(_target, [this] { OnPressed(); });
    ShowCutout(step.Light ? step.Light : _target);
}
void MenuLesson::OnPressed() {
    HideCutout();
    _restsUntil = Time::Real + kRest;
    // The target is cleared before the press, so if the press changes nothing, Show takes the same
    // control as new after the rest and points at it again.
    PressOn(std::exchange(_target, nullptr));
}

void MenuLesson::OnLateFrame() {
    // First, because it brings IsReachable up to date for this frame.
    TutorialBasedPointer::OnLateFrame();
    bool isTold = _isLed && IsReachable();
    if (isTold && !Line->IsShowed) Line->Show();
    if (!isTold && Line->IsShowed) Line->Hide();
}

bool MenuLesson::CanPay(const GamePurchases::PriceItem& price) {
    return The<GamePurchases::WalletManager>->CanPay(price);
}

// ---- The steps to an item and back
EquipmentScreen& MenuLesson::Equipment() const {
    return *The<MainMenuController>->EquipmentScreen->Obj().GetComponent<EquipmentScreen>();
}
static Ref<UiRect> TabOf(const Component& page) {
    return page.Obj()
        .GetComponent<Zemko::TabMenu::TabContent>()
        ->GetTabEntry()
        ->Button->Obj()
        .GetComponent<UiRect>();
}
Ref<UiRect> MenuLesson::MissionButton() const {
    return TabOf(*The<MainMenuController>->LocationsScreen);
}

std::optional<MenuLesson::Step> MenuLesson::WayTo(const Ref<ItemDataSO>& thing, const Ref<Component>& slot) {
    const EquipmentScreen& screen = Equipment();
    if (!screen.IsLive()) return Step{0, TabOf(screen)};
    EquipmentPage open = screen.State().Page;
    if (open == EquipmentPage::Inventory) return Step{1, RectOf(slot)};
    EquipmentViewState place = screen.GetShopStateForItem(thing);
    if (open != place.Page) return WayBack();  // the player is in another shop

    // The cast isn't checked: the item's page has to be a shop with tabs.
    auto& shop = static_cast<TabbedShop&>(screen.GetSection(place.Page));
    const Zemko::TabMenu::TabEntry& tab = *shop.TabMenu->GetTabEntry(place.TabIndex);
    if (!tab.IsShowed()) return Step{1, RectOf(tab.Button)};
    if (shop.SelectedItem() == thing) return {};
    auto* page = Cast<ShopPage>(tab.Content.Get());
    Ref<ShopItemView> tile = page->GetItemView(thing);
    if (!tile) {
        LogInfo(*this, "ItemView not found");
        // Without a target the hand waits, and the next frame looks for the tile again.
        return Step{};
    }
    // Scrolls once per tile; in every frame it would hold the list against the player's own
    // scrolling.
    if (std::exchange(_selectedItemView, tile) != tile) page->ScrollToItem(thing);
    return Step{2, RectOf(tile)};
}

std::optional<MenuLesson::Step> MenuLesson::WayBack() {
    const EquipmentScreen& screen = Equipment();
    if (screen.IsLive() && screen.State().Page != EquipmentPage::Inventory) {
        auto& shop = static_cast<ItemShop&>(screen.GetSection(screen.State().Page));
        // Counted from the end, as lessons differ in length: with six texts, 4 leaves the shop and
        // 5 leads to the map.
        return Step{Texts.size() - 2, RectOf(shop.CloseButton)};
    }
    if (!The<MainMenuController>->LocationsScreen->IsLive()) return Step{Texts.size() - 1, MissionButton()};
    return {};
}
