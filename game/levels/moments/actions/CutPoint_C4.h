// The player plants a charge. It goes off when he is behind the next cover, or some time after the scene has
// started its timer.
#pragma once
#include "engine/render/camera/VirtualCamera.h"
#include "game/characters/cover/WayPoint.h"
#include "game/core/ICondition.h"
#include "game/levels/moments/CutPoint.h"
#include "game/weapons/Weapon.h"
#include "game/weapons/blasts/ExplodingObject.h"

class CutPoint_C4 : public CutPoint, public ICondition {
    COMPONENT(CutPoint_C4, CutPoint)
public:
    Ref<WayPoint> NextWaypoint;
    Ref<ExplodingObject> C4Prefab;  // the charge is a copy of this hidden object
    Ref<SceneObject> BombPlace;
    bool UnlockControlAfterExplode = true;  // false: before; with a timer: as soon as it is planted
    Ref<VirtualCamera> BombCamera;          // may be missing
    Hook<> StartEvent, TakeEvent, PlaceEvent, PlaceEndEvent, ExplodeEvent, EndEvent, BombPlacedEvent;
    bool UseBombTimer = false;
    float BombTimer = 10;  // seconds

    void StartBombTimer() { _bombTimerEnabled = true; }
    void C4Explode();

    bool IsComplete() const override { return _isComplete; }
    void OnCreated() override;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnUserAnimationEvent(std::string key) override;
    void OnBrokenOff() override;

private:
    Routine PlayIE();
    Routine WaitForTimer();
    Routine RunToCover();
    void Take();
    void Place();
    void OnExplode() { ExplodeEvent.Invoke(); }
    void OnPlayerHide(Ref<SceneObject> who);

    Ref<ExplodingObject> _c4object;
    bool _isPlayerHided = false, _isComplete = false, _bombTimerEnabled = false;
};
