/*
 * Waits for the soldier's DeadEvent, then switches off shadow casting on his whole object tree. It
 * needs a SimpleBot on the same object.
 */
#include "game/enemies/simple/SimpleBot_ShadowsController.h"

#include "engine/render/MeshRenderer.h"
#include "game/enemies/simple/SimpleBot.h"

DESCRIBE(SimpleBot_ShadowsController) {}

void SimpleBot_ShadowsController::OnCreated() {
    Obj().GetComponent<SimpleBot>()->DeadEvent.Add(this, [this](DamageData) { StartRoutine(SwitchOff()); });
}
Routine SimpleBot_ShadowsController::SwitchOff() {
    co_await Seconds{1};
    SetShadowsActive(Obj(), false);
}
void SimpleBot_ShadowsController::SetShadowsActive(SceneObject& root, bool enabled) {
    // Static and with a flag, so other code can also turn shadows back on.
    for (const Ref<MeshRenderer>& mesh : root.GetComponentsInChildren<MeshRenderer>())
        mesh->CastsShadow = enabled;
}
