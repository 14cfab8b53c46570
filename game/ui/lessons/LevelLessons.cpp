#include "game/ui/lessons/LevelLessons.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/player/health/PlayerHealth.h"
#include "game/ui/controls/PlayerControllsUI.h"

DESCRIBE(TutorialLevel) {
    FIELDS(FireControl, UserPointerDownEvent, UserPointerUpEvent, HoldToShootView, InfinityView, StartEvent);
    METHODS((SetTutorialState, TutorialLevel::States));
}
DESCRIBE(ShotgunLevelTutorial) {
    FIELDS(Tutorial, TutorialCanvas, Player, StartDelay, SlotIndex, SlotRect);
}
DESCRIBE(ThrowGrenadeTutorial) {
    FIELDS(Player, RightSlotsRoot, GrenadeSlot, Loker, Fader, SlotRepetier, TakenEvent);
    METHODS(FreeHands);
}
DESCRIBE(AIDUsageTutorial) {
    FIELDS(Tutorial, GameCanvas, AIDPointer, AIDItem, Patience, NeedDamageEvent);
    METHODS(UseItem);
}

// ---- Fire
void TutorialLevel::OnStarted() {
    FireControl->Down.Add(this, &TutorialLevel::OnUserPointerDown);
    FireControl->Up.Add(this, &TutorialLevel::OnUserPointerUp);
    SetTutorialState(States::None);
    StartEvent.Invoke();
}
void TutorialLevel::SetTutorialState(States state) {
    _state = state;
    OnStateChanged();
}
static void Show(const Ref<CanvasGroupFader>& view, bool shown) {
    if (view->IsShowed == shown) return;
    if (shown) view->Show();
    else view->Hide();
}
void TutorialLevel::OnStateChanged() {
    if (_state == States::Grenade) return;
    Show(HoldToShootView, _state == States::HoldToShoot);
    Show(InfinityView, _state == States::Infinity);
}
void TutorialLevel::OnUserPointerDown(Vec2) {
    UserPointerDownEvent.Invoke();
    Show(HoldToShootView, false);
    Show(InfinityView, false);
}
void TutorialLevel::OnUserPointerUp(Vec2) {
    UserPointerUpEvent.Invoke();
    OnStateChanged();
}

// ---- The shotgun
Routine ShotgunLevelTutorial::Hint() {
    co_await Seconds{StartDelay};
    TutorialCanvas->Show();
    ShowBoth(SlotRect, [this] { OnSlotClick(); });
    co_await Until{[this] { return Player->EquipController->SelectedSlot == SlotIndex; }};
    HidePointer();
    HideCutout();
    TutorialCanvas->Hide();
    Tutorial->Complete();
}
void ShotgunLevelTutorial::OnSlotClick() {
    Player->EquipController->SelectWeapon(SlotIndex);
}

// ---- The can
static constexpr int kCanSlot = 2;

void ThrowGrenadeTutorial::OnCreated() {
    SlotRepetier->Click.Add(this, &ThrowGrenadeTutorial::OnGrenageSlotClick);
    SlotRepetier->Obj().GetComponent<RectTransformRepeater>()->SetOrigin(GrenadeSlot);
    if (auto controls = The<PlayerControllsUI>) controls->UpShootButton();
}
void ThrowGrenadeTutorial::OnEnabled() {
    RightSlotsRoot->SetActive(true);
    Loker->SetActive(true);
    Fader->Show();
}
void ThrowGrenadeTutorial::OnGrenageSlotClick() {
    Player->EquipController->SelectWeapon(kCanSlot);
    Player->EquipController->CanSwapWeapon = false;
    Loker->SetActive(false);
    Fader->Hide();
    TakenEvent.Invoke();
}

void ThrowGrenadeTutorial::FreeHands() {
    Player->EquipController->CanSwapWeapon = true;
    Player->EquipController->SelectLastWeapon();
}

// ---- The aid kit
void AIDUsageTutorial::OnStarted() {
    _playerControlls = GameCanvas->PlayerControlls->Obj().GetComponent<PlayerControllsUI>();
    StartRoutine(Teach());
}
Routine AIDUsageTutorial::Teach() {
    _isTeaching = true;
    _playerControlls->Deactivate();
    co_await Seconds{2};
    NeedDamageEvent.Invoke();
    Hurt();
    co_await Seconds{2};
    auto owned = The<PlayerEquipment>;
    if (owned && owned->GetItemCount(AIDItem->Key) <= 0) owned->AddItemCount(AIDItem->Key, 1, true);
    AIDPointer->Obj().SetActive(true);
    GameCanvas->PlayersHealth()->IHealthChangedEvent.Add(this, &AIDUsageTutorial::OnPlayerHealthChanged);
    _waitUsage = true;
    for (double end = Time::Now + Patience; _waitUsage && Time::Now < end;) co_await NextFrame{};
    OnDisabled();
    Tutorial->Complete();
}
void AIDUsageTutorial::Hurt() {
    GameCanvas->PlayersHealth()->OnDamage({.Type = "explosion", .Value = 50});
}
void AIDUsageTutorial::UseItem() {
    _playerControlls->OnItemUse(AIDItem);
}
// Also when he dies or leaves in the middle of it: the screen is his again.
void AIDUsageTutorial::OnDisabled() {
    if (!std::exchange(_isTeaching, false)) return;
    if (auto health = GameCanvas->PlayersHealth()) health->IHealthChangedEvent.RemoveAll(this);
    AIDPointer->Obj().SetActive(false);
    if (auto health = GameCanvas->PlayersHealth(); health && health->IsAlive()) _playerControlls->Activate();
}
