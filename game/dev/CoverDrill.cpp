/*
 * One routine walks the soldier along Route in a loop, and OnFrame meanwhile keeps his aim on
 * Enemy. Run initializes the soldier first, and OnFrame leaves him alone until that is done.
 * LookOut sets both inputs together, so hiding also ends the shooting.
 */
#include "game/dev/CoverDrill.h"

#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"

DESCRIBE(CoverDrill) {
    FIELDS(Soldier, Route, Enemy, HideTime, OutTime, Shoots, HeldEvent);
    NEEDS(Soldier);
}

void CoverDrill::OnStarted() {
    if (Soldier && !Route.empty()) StartRoutine(Run());
}

void CoverDrill::OnFrame() {
    if (!Soldier || !Soldier->IsInitialized || !Enemy) return;
    Soldier->Body->IKController->LookAtPoint->SetPosition(Enemy->Position());
}

void CoverDrill::LookOut(bool out) {
    Soldier->Input->SetLookOut(out);
    Soldier->Input->Shooting = out && Shoots;
}

Routine CoverDrill::Run() {
    Soldier->Initialize();
    Soldier->EquipController->ForceSelectWeapon(0);
    // The loop ends when Soldier is gone. With 3 points the index goes 0, 1, 2, 0.
    for (size_t i = 0; Soldier; i = (i + 1) % Route.size()) {
        Ref<WayPoint> point = Route[i];
        auto isThere = [this, point] { return Soldier->Cover()->IsInShelter(point->ChildShelter); };
        Soldier->GoTo(point);
        // He may be in the shelter already, as with a route of one point; then there is nothing to
        // wait for.
        if (!isThere()) co_await Until(isThere);
        co_await Seconds{HideTime};
        LookOut(true);
        co_await Seconds{OutTime};
        LookOut(false);
        co_await Seconds{HideTime};
        HeldEvent.Invoke(point);
    }
}
