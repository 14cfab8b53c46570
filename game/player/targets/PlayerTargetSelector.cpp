#include "game/player/targets/PlayerTargetSelector.h"

#include "engine/physics/Physics.h"
#include "engine/ui/Ui.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/player/PlayerHumanoid.h"
#include "game/weapons/damage/IDamageable.h"

DESCRIBE(PlayerTargetSelector) {
    FIELDS(AutoSelectTargetArea, AutoSelectUseNearFilter, IgnoredLayer);
    NEEDS(AutoSelectTargetArea);
}

static constexpr float kSight = 1000;  // metres

void PlayerTargetSelector::Init(Ref<PlayerHumanoid> player, Ref<Camera> camera) {
    _player = player;
    _mainCamera = camera;
}

// ---- Choosing
void PlayerTargetSelector::SelectShootTarget(Ref<AttackTarget> target) {
    if (target == SelectedTarget || (target && !target->IsActive())) return;
    if (SelectedSelectableTarget) SelectedSelectableTarget->DeselectTarget();
    SelectedTarget = target;
    SelectedSelectableTarget = target ? target->Obj().GetComponent<SelectableAttackTarget>() : nullptr;
    if (SelectedSelectableTarget) SelectedSelectableTarget->SelectTarget();
}
void PlayerTargetSelector::DeselectCurrentTarget() {
    if (SelectedTarget && SelectedSelectableTarget) SelectedSelectableTarget->DeselectTarget();
    SelectedTarget = nullptr;
    SelectedSelectableTarget = nullptr;
}

void PlayerTargetSelector::ForgetFallen() {
    if (SelectedTarget && !SelectedTarget->IsActive()) DeselectCurrentTarget();
}

void PlayerTargetSelector::AutoAimingUpdate() {
    if (!_targetSelectedFromUser || !SelectedTarget) SelectNearTarget();
}

void PlayerTargetSelector::SelectNearTarget() {
    const Humanoid& body = *_player->Controlled;
    if (body.WeaponController->Context.IsThrowType() && body.CombatController->LookOut->IsLookOut) return;
    Ref<AttackTarget> nearest = AttackTargets::TryGetNearest(
        _player->Obj().Position(), body.SelfAttackTarget, -1,
        [&](const AttackTarget& target) { return IsEnemyToAimAt(target) && IsOnScreen(target); });
    if (!nearest) return;
    _targetSelectedFromUser = false;
    SelectShootTarget(nearest);
}

void PlayerTargetSelector::LeaveHidden() {
    if (!SelectedTarget || !SelectedTarget->IsActive() || IsLocked() || IsInSight(*SelectedTarget)) return;
    auto isSeen = [&](const AttackTarget& target) { return IsEnemyToAimAt(target) && IsInSight(target); };
    Ref<AttackTarget> seen =
        AttackTargets::TryGetNearest(_player->Obj().Position(), SelectedTarget, -1, isSeen);
    if (!seen) return;
    _targetSelectedFromUser = true;  // else the nearest one would be chosen again
    SelectShootTarget(seen);
}

void PlayerTargetSelector::SelectTargetAtCrosshair() {
    auto isAtCrosshair = [&](const AttackTarget& target) {
        if (!IsEnemyToAimAt(target)) return false;
        Vec3 seen = _mainCamera->ToScreen(target.AimTransform().Position());
        return seen.z > 0 && AutoSelectTargetArea->Contains({seen.x, seen.y});
    };
    auto distance = [&](const AttackTarget& target) {
        Vec3 seen = _mainCamera->ToScreen(target.AimTransform().Position());
        return Length(Vec2{seen.x, seen.y} - AutoSelectTargetArea->ScreenPosition());
    };
    const Ref<AttackTarget>& self = _player->Controlled->SelfAttackTarget;
    Ref<AttackTarget> found = AutoSelectUseNearFilter
                                  ? AttackTargets::TryGetNearestBy(self, isAtCrosshair, distance)
                                  : AttackTargets::TryGetFirst(self, isAtCrosshair);
    if (!found) return;
    _targetSelectedFromUser = true;
    SelectShootTarget(found);
}

// ---- Questions
bool PlayerTargetSelector::IsEnemyToAimAt(const AttackTarget& target) const {
    if (!_player->Faction.IsEnemy(target.Tag)) return false;
    auto selectable = target.Obj().GetComponent<SelectableAttackTarget>();
    return selectable && selectable->AutoAiming;
}
bool PlayerTargetSelector::IsOnScreen(const AttackTarget& target) const {
    Vec3 seen = _mainCamera->ToScreen(target.Obj().Position());
    return seen.z > 0 && seen.x > 0 && seen.y > 0 && seen.x < Ui::Screen.x && seen.y < Ui::Screen.y;
}

bool PlayerTargetSelector::IsInSight(const AttackTarget& target) const {
    if (!IsOnScreen(target)) return false;
    Vec3 eye = _mainCamera->Obj().Position(), way = target.AimTransform().Position() - eye;
    auto hit = Physics::Ray(eye, way, Length(way), {.Layers = ~LayerBits(IgnoredLayer)});
    return !hit || hit->Object->GetComponentInParent<AttackTarget>().Get() == &target;
}

std::optional<Vec3> PlayerTargetSelector::TryGetAutoAimPosition() const {
    if (!SelectedTarget || !SelectedTarget->IsActive() || !AutoAiming()) return {};
    return SelectedTarget->AimTransform().Position();
}

bool PlayerTargetSelector::IsDamagableAtCrosshair(Vec2 screenPoint) const {
    Camera::SightLine sight = _mainCamera->Through(screenPoint);
    auto hit = Physics::Ray(sight.From, sight.Direction, kSight, {.Layers = ~LayerBits(IgnoredLayer)});
    return hit && hit->Object->GetComponentInParent<IDamageable>();
}
