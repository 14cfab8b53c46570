#include "game/levels/fights/FightRoute.h"

#include "game/characters/Humanoid.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(FightRoute) {
    FIELDS(End, ShelterCamera, EnemyHealth, EnemyDamage, ShelterEvent, CompleteEvent);
    METHODS(Begin);
}

void FightRoute::OnCreated() {
    for (const Ref<Fight>& fight : Obj().GetComponentsInChildren<Fight>()) {
        auto shelter = fight->Shelter->Obj().GetComponentInChildren<Shelter>();
        const Ref<Prefab>& camera = fight->ShelterCamera ? fight->ShelterCamera : ShelterCamera;
        if (camera && !shelter->CameraConfig) camera->Instantiate(&shelter->Obj());
    }
}

// A timer that runs out after the player's death wins nothing: the enemies who stopped him stay there.
Routine FightRoute::Run() {
    Ref<Humanoid> player = The<PlayerHumanoid>->Controlled;
    bool isFirst = true;
    for (const Ref<Fight>& fight : Obj().GetComponentsInChildren<Fight>()) {
        fight->SetOutEvent.Invoke();
        co_await Lead(fight->Shelter);
        if (!std::exchange(isFirst, false)) ShelterEvent.Invoke();
        fight->Begin();
        co_await Until{[=] { return player->IsAlive() && fight->IsWon(); }};
        fight->WonEvent.Invoke();
        co_await Seconds{fight->RestAfter};
        if (!player->IsAlive()) co_return;  // the last grenade has hit him
    }
    if (End) co_await Lead(End);
    CompleteEvent.Invoke();
}

// The camera turns before the player crouches: behind a parapet it would no longer see him.
static bool IsNear(const Humanoid& who, const WayPoint& point) {
    constexpr float kSoon = 1.2f, kThere = 0.5f;  // seconds; metres
    return Length(who.Motion->PlaceIn(kSoon) - point.Obj().Position()) < kThere;
}

// Waits for a scripted moment to end first, because the player's orders would be lost during it. Only behind
// a scope an order counts: it makes him get up.
Routine FightRoute::Lead(Ref<WayPoint> point) {
    Ref<Humanoid> player = The<PlayerHumanoid>->Controlled;
    co_await Until{[player] { return !player->IsInCutScene() || player->WaitGoToRelease; }};
    player->GoTo(point);
    co_await NextFrame{};
    auto isThere = [player] {
        return player->IsAlive() && !player->WaitGoToAction() && !player->Motion->InProcess();
    };
    if (point->HasShelter() && point->ChildShelter->CameraConfig) {
        co_await Until{[=] { return isThere() || IsNear(*player, *point); }};
        point->ChildShelter->CameraConfig->ApplyToPlayer();
    }
    co_await Until{isThere};
    if (point->HasShelter())
        co_await Until{[player, point] { return player->Cover()->IsInShelter(point->ChildShelter); }};
}
