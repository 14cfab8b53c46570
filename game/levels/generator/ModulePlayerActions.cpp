#include "game/levels/generator/ModulePlayerActions.h"

#include "game/levels/generator/ModulesController.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"

using Brimvale::LevelGenerator::Module;
using Brimvale::LevelGenerator::ModulesController;

DESCRIBE(ModulePlayerActions) {
    METHODS(RunTo, WalkTo, CrouchTo, RunToNextModule);
}

void ModulePlayerActions::RunTo(Ref<WayPoint> point) {
    LevelManager::Instance()->GetPlayer()->RunTo(point);
}
void ModulePlayerActions::WalkTo(Ref<WayPoint> point) {
    LevelManager::Instance()->GetPlayer()->WalkTo(point);
}
void ModulePlayerActions::CrouchTo(Ref<WayPoint> point) {
    LevelManager::Instance()->GetPlayer()->CrouchTo(point);
}

void ModulePlayerActions::RunToNextModule() {
    auto controller = Obj().GetComponentInParent<ModulesController>();
    Ref<Module> next;
    if (controller && controller->TryGetNextModule(Obj().GetComponent<Module>(), next))
        RunTo(next->EnterPoint);
}
