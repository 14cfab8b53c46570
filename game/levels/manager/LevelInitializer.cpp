#include "game/levels/manager/LevelInitializer.h"

#include "game/characters/Humanoid.h"
#include "game/characters/cover/WayPoint.h"
#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"

DESCRIBE(LevelInitializer) {
    FIELDS(AutoStart, StartDelay, UseTeleport, StartWayPoint, Modules, StartEvent);
    METHODS((StartLevel, Ref<WayPoint>), (StartLevel, Ref<WayPoint>, bool));
}

Routine LevelInitializer::Begin() {
    co_await NextFrame{};
    if (IsModuleLevel()) {
        Modules->ReadyEvent.Add(this, &LevelInitializer::OnModulesReady);
        Modules->AllModulesCompletedEvent.Add(this, &LevelInitializer::OnAllModulesCompleted);
        if (Modules->IsReady) OnModulesReady();
    } else _levelReady = true;
    co_await Seconds{StartDelay};
    while (!_levelReady) co_await NextFrame{};
    if (AutoStart) StartLevel(StartWayPoint, UseTeleport);
}

void LevelInitializer::OnModulesReady() {
    _levelReady = true;
    if (Modules->GetFirst()) StartWayPoint = Modules->GetFirst()->EnterPoint;
}

void LevelInitializer::StartLevel(Ref<WayPoint> startPoint, bool isTeleport) {
    auto level = The<LevelManager>;
    level->LevelStart();
    if (startPoint && isTeleport) level->Player->GoTeleport(startPoint);
    else if (startPoint) level->Player->GoTo(startPoint);
    StartEvent.Invoke();
}
