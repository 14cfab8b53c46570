#include "game/player/targets/PlayerTargetSelector.h"

#include "engine/physics/Physics.h"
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
    _lastSeen = Time::Now;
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
    else LeaveHidden();
}

// Chooses a hidden enemy only if no other is in sight. For throwing, any will do: cans fly over covers.
void PlayerTargetSelector::SelectNearTarget() {
    bool throws = IsThrowing();
    if (throws && IsLookOut()) return;
    Ref<AttackTarget> nearest = throws ? nullptr : FindNearest(true);
    if (!nearest) nearest = FindNearest(false);
    if (!nearest) return;
    _targetSelectedFromUser = false;
    SelectShootTarget(nearest);
}

void PlayerTargetSelector::LeaveHidden() {
    constexpr double kPatience = 0.6;  // seconds
    if (IsThrowing() || !IsLookOut() || IsInSight(*SelectedTarget)) _lastSeen = Time::Now;
    if (Time::Now - _lastSeen < kPatience) return;
    if (Ref<AttackTarget> seen = FindNearest(true)) SelectShootTarget(seen);
}

Ref<AttackTarget> PlayerTargetSelector::FindNearest(bool isSeen) const {
    auto isThere = [&](const AttackTarget& target) {
        return IsEnemyToAimAt(target) && (isSeen ? IsInSight(target) : IsOnScreen(target));
    };
    return AttackTargets::TryGetNearest(_player->Obj().Position(), _player->Controlled->SelfAttackTarget, -1,
                                        isThere);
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
bool PlayerTargetSelector::IsThrowing() const {
    return _player->Controlled->WeaponController->Context.IsThrowType();
}
bool PlayerTargetSelector::IsLookOut() const {
    return _player->Controlled->CombatController->LookOut->IsLookOut;
}
bool PlayerTargetSelector::IsOnScreen(const AttackTarget& target) const {
    return _mainCamera->Shows(target.Obj().Position());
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
