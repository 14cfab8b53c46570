/*
 * Has the actor put his weapon away, plant a charge and draw the weapon again; the charge then
 * goes off by a timer or after his run to the next shelter. PlayIE waits for the clip's "End",
 * while the clip's "Take" and "Place" events create the charge and put it down, and _c4object
 * joins the two paths. StartBombTimer only sets a flag that WaitForTimer polls, so a call made
 * before the charge is planted counts too.
 */
#include "game/levels/moments/actions/CutPoint_C4.h"

#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"

DESCRIBE(CutPoint_C4) {
    FIELDS(NextWaypoint, C4Prefab, BombPlace, UnlockControlAfterExplode, BombCamera, StartEvent, TakeEvent,
           PlaceEvent, PlaceEndEvent, ExplodeEvent, EndEvent, BombPlacedEvent, UseBombTimer, BombTimer);
    NEEDS(NextWaypoint, C4Prefab, BombPlace);
    METHODS(StartBombTimer, C4Explode);
}

static constexpr double kLongestRun = 20;  // seconds

void CutPoint_C4::OnCreated() {
    CutPoint::OnCreated();
    C4Prefab->Obj().SetActive(false);
}

Routine CutPoint_C4::PlayIE() {
    HideControlls();
    _actor->EquipController->InterruptWeaponState();
    // Read before HideWeapon, so that the same weapon can be drawn again afterwards.
    Ref<Weapon> held = _actor->EquipController->SelectedWeapon();
    _actor->EquipController->HideWeapon();
    co_await WaitEmptyHands();
    _actor->PrepareToCutscene();
    StartEvent.Invoke();
    PlayMotion("C4Cut", 0.25f);
    co_await WaitEvent("End");
    if (_c4object) _c4object->Planted();
    PlaceEndEvent.Invoke();
    _actor->RestoreFromCutscene();
    _actor->RestoreAnimator();
    // An ordinary selection can be refused; then the weapon is forced into his hands.
    if (!_actor->EquipController->SelectWeapon(held)) _actor->EquipController->ForceSelectWeapon(held);
    co_await WaitSwap();
    if (UseBombTimer) co_await WaitForTimer();
    else co_await RunToCover();
    _isComplete = true;
    EndEvent.Invoke();
}

Routine CutPoint_C4::WaitForTimer() {
    ShowControlls();
    // This removes Moment::OnEvent as well, so no WaitEvent can succeed after it.
    _actor->Animation->EventsListener().Event.RemoveAll(this);  // he may take and place other things now
    BombPlacedEvent.Invoke();
    co_await Until{[this] { return _bombTimerEnabled; }};
    co_await Seconds{BombTimer};
    C4Explode();
}

Routine CutPoint_C4::RunToCover() {
    BombPlacedEvent.Invoke();
    Hook<Ref<SceneObject>>& hides = NextWaypoint->ChildShelter->EnterEvent;
    hides.Add(this, &CutPoint_C4::OnPlayerHide);
    // Reset before GoTo, so that only an arrival after the order counts.
    _isPlayerHided = false;
    _actor->GoTo(NextWaypoint);
    // If he hasn't arrived after 20 seconds, the charge goes off all the same and the controls
    // come back.
    for (double end = Time::Now + kLongestRun; !_isPlayerHided && Time::Now < end;) co_await NextFrame{};
    if (!_isPlayerHided) LogError(*this, "he never came to the next cover");
    NextWaypoint->ChildShelter->EnterEvent.RemoveAll(this);
    // The flag moves the return of the controls from half a second before the blast to half a
    // second after it.
    if (!UnlockControlAfterExplode) ShowControlls();
    co_await Seconds{0.5};
    C4Explode();
    co_await Seconds{0.5};
    if (UnlockControlAfterExplode) ShowControlls();
}
void CutPoint_C4::OnPlayerHide(Ref<SceneObject> who) {
    // The shelter reports whoever enters it, and only this moment's actor may end the wait.
    if (who.Get() == &_actor->Obj()) _isPlayerHided = true;
}

void CutPoint_C4::C4Explode() {
    // The scene can call this too, so the charge may already be gone when the sequence gets here.
    if (_c4object && _c4object->IsAlive()) _c4object->Explode();
}
void CutPoint_C4::OnBrokenOff() {
    // The break-off may come during the run, before RunToCover has removed its listener.
    NextWaypoint->ChildShelter->EnterEvent.RemoveAll(this);
    // A break-off completes the condition too, so that whatever waits for it isn't held up.
    _isComplete = true;
}

// ---- The charge in his hand
void CutPoint_C4::OnUserAnimationEvent(std::string key) {
    if (key == "Take") Take();
    if (key == "Place") Place();
}
void CutPoint_C4::Take() {
    SceneObject& charge = World::Copy(C4Prefab->Obj());
    charge.SetActive(true);
    _c4object = charge.GetComponent<ExplodingObject>();
    _c4object->ExplosionEvent.Add(this, &CutPoint_C4::OnExplode);
    _actor->Body->IKController->PlaceInToLeftHand(&charge, nullptr);
    if (BombCamera) BombCamera->LookAt = &charge;
    TakeEvent.Invoke();
}
void CutPoint_C4::Place() {
    if (!_c4object) return;
    SceneObject& charge = _c4object->Obj();
    charge.SetParentKeepingWorld(nullptr);
    Vec3 place = BombPlace->Position();
    // Only x and z come from BombPlace; the height is the one at which the hand let go. With
    // BombPlace at (4, 0, 7) and the charge at y = 1.1, it ends up at (4, 1.1, 7).
    charge.SetPosition({place.x, charge.Position().y, place.z});
    PlaceEvent.Invoke();
}
