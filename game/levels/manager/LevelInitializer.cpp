#include "game/levels/manager/LevelInitializer.h"

#include "game/characters/Humanoid.h"
#include "game/characters/cover/WayPoint.h"
#include "game/levels/manager/LevelManager.h"

DESCRIBE(LevelInitializer) {
    FIELDS(AutoStart, StartDelay, UseTeleport, StartWayPoint, StartEvent);
    METHODS((StartLevel, Ref<WayPoint>), (StartLevel, Ref<WayPoint>, bool));
}

Routine LevelInitializer::Begin() {
    co_await NextFrame{};
    co_await Seconds{StartDelay};
    if (AutoStart) StartLevel(StartWayPoint, UseTeleport);
}

void LevelInitializer::StartLevel(Ref<WayPoint> startPoint, bool isTeleport) {
    Ref<LevelManager> level = LevelManager::Instance();
    level->LevelStart();
    if (startPoint && isTeleport) level->Player->GoTeleport(startPoint);
    else if (startPoint) level->Player->GoTo(startPoint);
    StartEvent.Invoke();
}
