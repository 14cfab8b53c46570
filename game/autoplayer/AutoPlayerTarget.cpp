/*
 * Keeps the targets in two registries, one by name and one by priority, and sends pointer events
 * to them. AutoTap decides which registry a target joins when enabled and leaves when disabled.
 * Both lookups ask CanInteract at that moment, so a registered target may still not be found.
 */
#include "game/autoplayer/AutoPlayerTarget.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/input/Pointer.h"

DESCRIBE(AutoPlayerTarget) {
    FIELDS(ID, Priority, AutoTap, DisableAfterTap, _control, _tutorialPointer);
    METHODS(Restore);
}

void AutoPlayerTarget::OnEnabled() {
    if (AutoTap) AutoPlayerAutoTapRegistry::Register(*this);
    else AutoPlayerTargetRegistry::Register(*this);
}
// Goes by the present AutoTap and ID, so neither may change while the target is registered.
void AutoPlayerTarget::Unregister() {
    if (AutoTap) AutoPlayerAutoTapRegistry::Unregister(*this);
    else AutoPlayerTargetRegistry::Unregister(*this);
}
void AutoPlayerTarget::Restore() {
    Unregister();
    OnEnabled();
}

bool AutoPlayerTarget::CanInteract() const {
    const SceneObject& touched = GetPointerTarget();
    if (!touched.Active() || (HasTutorialPointer() && !IsTutorialPointerReady())) return false;
    if (!_control) return true;
    if (!_control->IsUsable()) return false;
    // Canvas groups act on everything below them, so the walk goes up from the touched object. A
    // group's own BlocksRays is tested before IgnoreParents, which only shuts out the groups
    // further up.
    for (const SceneObject* object = &touched; object; object = object->Parent()) {
        auto group = object->GetComponent<CanvasGroup>();
        if (!group || !group->EnabledSelf()) continue;
        if (!group->BlocksRays) return false;  // fingers pass through
        if (group->IgnoreParents) break;
    }
    return true;
}

void AutoPlayerTarget::PointerClick() {
    Pointers::Send(GetPointerTarget(), Pointers::Kinds::Click);
    // The component stays enabled and is merely no longer found, until Restore or the next
    // enabling registers it again.
    if (DisableAfterTap) Unregister();
}
void AutoPlayerTarget::PointerPress() {
    Pointers::Send(GetPointerTarget(), Pointers::Kinds::Down);
    Pointers::Send(GetPointerTarget(), Pointers::Kinds::Select);
}
void AutoPlayerTarget::PointerUp() {
    Pointers::Send(GetPointerTarget(), Pointers::Kinds::Up);
}

// ---- By name
void AutoPlayerTargetRegistry::Register(AutoPlayerTarget& target) {
    // Targets without a name would otherwise all compete for one place.
    if (target.ID.empty()) return;
    Ref<AutoPlayerTarget>& place = (*_targets)[target.ID];
    if (place && place.Get() != &target) LogError(target, "[AutoPlayer] Duplicate target ID: {0}", target.ID);
    place = &target;
}
void AutoPlayerTargetRegistry::Unregister(const AutoPlayerTarget& target) {
    auto found = _targets->find(target.ID);
    // A target that was replaced under its ID must not remove its successor.
    if (found != _targets->end() && found->second.Get() == &target) _targets->erase(found);
}
Ref<AutoPlayerTarget> AutoPlayerTargetRegistry::TryGet(const std::string& id) {
    auto found = _targets->find(id);
    if (found == _targets->end()) return {};
    const Ref<AutoPlayerTarget>& target = found->second;
    return target && target->IsLive() && target->CanInteract() ? target : nullptr;
}

// ---- By priority
void AutoPlayerAutoTapRegistry::Register(AutoPlayerTarget& target) {
    // Prevents a double entry and moves the target to the end, where it wins among equals.
    Unregister(target);
    _targets->push_back(&target);
}
void AutoPlayerAutoTapRegistry::Unregister(const AutoPlayerTarget& target) {
    std::erase_if(*_targets, [&](const Ref<AutoPlayerTarget>& it) { return it.Get() == &target; });
}
Ref<AutoPlayerTarget> AutoPlayerAutoTapRegistry::TryGetNextTarget() {
    // With priorities 5, 7, 7 in order of registration, the third is chosen, because an equal
    // priority replaces the best so far.
    Ref<AutoPlayerTarget> best;
    for (const Ref<AutoPlayerTarget>& target : *_targets)
        if (target && target->IsLive() && !target->AutoTapDisabled && target->CanInteract() &&
            (!best || target->Priority >= best->Priority))
            best = target;
    return best;
}
