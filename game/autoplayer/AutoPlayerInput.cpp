/*
 * Turns a name into a pointer event: each gesture looks its target up in a registry and passes it
 * to Touch with the method to call. Targets that can't be touched at the moment are not found, so
 * they get no event.
 */
#include "game/autoplayer/AutoPlayerInput.h"

#include "game/autoplayer/AutoPlayerTarget.h"

// True means that the event was sent, not that the game reacted.
static bool Touch(const Ref<AutoPlayerTarget>& target, void (AutoPlayerTarget::*how)()) {
    if (target) (target.Get()->*how)();
    return bool(target);
}

bool AutoPlayerInput::Exists(const std::string& id) {
    return AutoPlayerTargetRegistry::Exists(id);
}
bool AutoPlayerInput::Tap(const std::string& id) {
    return Touch(AutoPlayerTargetRegistry::TryGet(id), &AutoPlayerTarget::PointerClick);
}
bool AutoPlayerInput::Press(const std::string& id) {
    return Touch(AutoPlayerTargetRegistry::TryGet(id), &AutoPlayerTarget::PointerPress);
}
bool AutoPlayerInput::Release(const std::string& id) {
    return Touch(AutoPlayerTargetRegistry::TryGet(id), &AutoPlayerTarget::PointerUp);
}
bool AutoPlayerInput::TryAutoTapNext() {
    return Touch(AutoPlayerAutoTapRegistry::TryGetNextTarget(), &AutoPlayerTarget::PointerClick);
}
