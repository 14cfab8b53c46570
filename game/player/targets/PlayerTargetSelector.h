// Chooses whom the player aims at: the nearest enemy that he sees, or the one to whom he drags the crosshair.
// The controls ask it in each frame.
#pragma once
#include "engine/render/camera/Camera.h"
#include "engine/ui/UiRect.h"
#include "game/player/targets/SelectableAttackTarget.h"

class PlayerHumanoid;

class PlayerTargetSelector : public Component {
    COMPONENT(PlayerTargetSelector, Component)
public:
    Ref<UiRect> AutoSelectTargetArea;     // around the crosshair
    bool AutoSelectUseNearFilter = true;  // the one nearest to its middle; else any in it
    std::vector<int> IgnoredLayer{2};     // what the view to something that can be hurt passes through

    Ref<AttackTarget> SelectedTarget;
    Ref<SelectableAttackTarget> SelectedSelectableTarget;  // the same one, if it can be chosen

    void Init(Ref<PlayerHumanoid> player, Ref<Camera> camera);

    bool IsLocked() const { return SelectedSelectableTarget && SelectedSelectableTarget->AimLock; }
    bool AutoAiming() const { return SelectedSelectableTarget && SelectedSelectableTarget->AutoAiming; }

    void ForgetFallen();  // else their bodies would stay marked
    void AutoAimingUpdate();
    void SelectTargetAtCrosshair();
    void UserLockTarget() { _targetSelectedFromUser = true; }  // the one that is chosen stays so
    void DeselectCurrentTarget();
    std::optional<Vec3> TryGetAutoAimPosition() const;  // where the crosshair is drawn to
    bool IsDamagableAtCrosshair(Vec2 screenPoint) const;

private:
    void SelectShootTarget(Ref<AttackTarget> target);
    void SelectNearTarget();
    void LeaveHidden();                                // the one that he chose, for one whom he sees
    Ref<AttackTarget> FindNearest(bool isSeen) const;  // or on the screen at least
    bool IsThrowing() const;
    bool IsLookOut() const;
    bool IsEnemyToAimAt(const AttackTarget&) const;
    bool IsOnScreen(const AttackTarget&) const;
    bool IsInSight(const AttackTarget&) const;

    Ref<PlayerHumanoid> _player;
    Ref<Camera> _mainCamera;
    bool _targetSelectedFromUser = false;
    double _lastSeen = 0;  // when the chosen one was, or was chosen
};
