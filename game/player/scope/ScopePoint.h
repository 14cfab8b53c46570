// A place on the player's route where he lies down and fights through the scope of his weapon.
#pragma once
#include "game/characters/cover/WayPoint.h"
#include "game/player/scope/ScopePointController.h"

class ScopePoint : public Component {
    COMPONENT(ScopePoint, Component)
public:
    enum class ScopeEnterMode {
        Auto,                     // he takes a scoped weapon that he carries
        WhenScopedWeaponSelected  // he lies down once he holds a scoped weapon
    };

    Ref<WayPoint> OwnerPoint;
    Ref<ScopePointController> Controller;
    ScopeEnterMode EnterMode = ScopeEnterMode::Auto;

    void OnStarted() override;

private:
    void OnArrived(Ref<SceneObject> actor);
    void OnLeft(Ref<SceneObject> actor);
    void OnWeaponChanged(int slot);
    void TryEnter();
    Routine TakeScopedWeapon();

    Ref<SceneObject> _actorInside;
    Ref<PlayerHumanoid> _player;
};
ENUM(ScopePoint::ScopeEnterMode, Auto, WhenScopedWeaponSelected)
