// Chooses the player's target: the nearest enemy in sight, or the one that the crosshair is dragged to. The
// controls ask for it in each frame.
#pragma once
#include "engine/render/camera/Camera.h"
#include "engine/ui/UiRect.h"
#include "game/core/Layers.h"
#include "game/player/targets/SelectableAttackTarget.h"

class PlayerHumanoid;

class PlayerTargetSelector : public Component {
    COMPONENT(PlayerTargetSelector, Component)
public:
    Ref<UiRect> AutoSelectTargetArea;     // around the crosshair
    bool AutoSelectUseNearFilter = true;  // takes the target nearest to its middle; otherwise any in it
    std::vector<int> IgnoredLayer{Layers::Ignored};  // layers that don't block the line of sight

    Ref<AttackTarget> SelectedTarget;
    Ref<SelectableAttackTarget> SelectedSelectableTarget;  // the same target, if the player can choose it

    void Init(Ref<PlayerHumanoid> player, Ref<Camera> camera);

    bool IsLocked() const { return SelectedSelectableTarget && SelectedSelectableTarget->AimLock; }
    bool AutoAiming() const { return SelectedSelectableTarget && SelectedSelectableTarget->AutoAiming; }

    void ForgetFallen();  // otherwise dead targets would stay marked
    void AutoAimingUpdate();
    void SelectTargetAtCrosshair();
    void UserLockTarget() { _targetSelectedFromUser = true; }  // keeps the chosen target
    void DeselectCurrentTarget();
    std::optional<Vec3> TryGetAutoAimPosition() const;  // where the crosshair is pulled to
    bool IsDamagableAtCrosshair(Vec2 screenPoint) const;

private:
    void SelectShootTarget(Ref<AttackTarget> target);
    void SelectNearTarget();
    void LeaveHidden();                                // changes from a hidden target to one in sight
    Ref<AttackTarget> FindNearest(bool isSeen) const;  // `isSeen` false: being on the screen is enough
    bool IsThrowing() const;
    bool IsLookOut() const;
    bool IsEnemyToAimAt(const AttackTarget&) const;
    bool IsOnScreen(const AttackTarget&) const;
    bool IsInSight(const AttackTarget&) const;

    Ref<PlayerHumanoid> _player;
    Ref<Camera> _mainCamera;
    bool _targetSelectedFromUser = false;
    double _lastSeen = 0;  // when the target was last in sight, or was chosen
};
