/*
 * Hands move orders to the level manager's player, either to a given point or to the entry of the
 * module that follows this one.
 */
#include "game/levels/generator/ModulePlayerActions.h"

#include "game/core/Services.h"
#include "game/levels/generator/ModulesController.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"

using Brimvale::LevelGenerator::Module;
using Brimvale::LevelGenerator::ModulesController;

DESCRIBE(ModulePlayerActions) {
    METHODS(RunTo, WalkTo, CrouchTo, RunToNextModule);
}

void ModulePlayerActions::RunTo(Ref<WayPoint> point) {
    The<LevelManager>->GetPlayer()->RunTo(point);
}
void ModulePlayerActions::WalkTo(Ref<WayPoint> point) {
    The<LevelManager>->GetPlayer()->WalkTo(point);
}
void ModulePlayerActions::CrouchTo(Ref<WayPoint> point) {
    The<LevelManager>->GetPlayer()->CrouchTo(point);
}

// Works only on the module's own object, somewhere below the controller. If there is no controller
// or no later playable module, the player gets no order.
void ModulePlayerActions::RunToNextModule() {
    auto controller = Obj().GetComponentInParent<ModulesController>();
    Ref<Module> next;
    if (controller && controller->TryGetNextModule(Obj().GetComponent<Module>(), next))
        RunTo(next->EnterPoint);
}
