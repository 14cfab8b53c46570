// A place on the player's way where he fights through a scope. Whoever comes with a scoped weapon lies down.
#pragma once
#include "game/characters/cover/WayPoint.h"
#include "game/player/scope/ScopePointController.h"

class ScopePoint : public Component {
    COMPONENT(ScopePoint, Component)
public:
    enum class ScopeEnterMode {
        Auto,                     // he takes one that he carries
        WhenScopedWeaponSelected  // he, or somebody who lends it, chooses it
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
