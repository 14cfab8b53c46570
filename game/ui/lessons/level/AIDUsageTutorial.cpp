/*
 * Runs a timed lesson: the controls go away, the player is hurt, the kit's button appears, and
 * Teach waits until his health changes or Patience runs out. UseItem only hands the kit to the
 * controls; the change of health, not the press, ends the wait. OnDisabled tidies up after a
 * finished lesson as well as an interrupted one.
 */
#include "game/ui/lessons/level/AIDUsageTutorial.h"

#include "game/core/Services.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/player/health/PlayerHealth.h"
#include "game/ui/controls/PlayerControllsUI.h"

DESCRIBE(AIDUsageTutorial) {
    FIELDS(Tutorial, GameCanvas, AIDPointer, AIDItem, Patience, NeedDamageEvent);
    NEEDS(Tutorial, GameCanvas, AIDPointer, AIDItem);
    METHODS(UseItem);
}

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
    if (owned && owned->GetItemCount(AIDItem->Key) <= 0) owned->AddItemCount(AIDItem->Key, 1);
    AIDPointer->Obj().SetActive(true);
    // Added only now, two seconds after Hurt, so that the lesson's own damage isn't taken for the
    // use of the kit.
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
// Also ends the lesson when the player dies or leaves. He gets his controls back unless the level is over.
void AIDUsageTutorial::OnDisabled() {
    // Teach calls this before it completes the lesson, so the flag keeps a later call from giving
    // the controls back again.
    if (!std::exchange(_isTeaching, false)) return;
    if (auto health = GameCanvas->PlayersHealth()) health->IHealthChangedEvent.RemoveAll(this);
    AIDPointer->Obj().SetActive(false);
    GameCanvas->ShowControlls();
}
