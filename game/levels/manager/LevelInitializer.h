// Starts a level once it is ready, and sends the player on his way.
#pragma once
#include "game/levels/generator/ModulesController.h"

class LevelInitializer : public Component {
    COMPONENT(LevelInitializer, Component)
public:
    bool AutoStart = false;    // else the scene starts it
    float StartDelay = 1;      // seconds of game time, at least
    bool UseTeleport = false;  // the player is at the start point at once
    Ref<WayPoint> StartWayPoint;
    Ref<Brimvale::LevelGenerator::ModulesController> Modules;  // if set, the level starts at the first module
    Hook<> StartEvent;

    bool IsModuleLevel() const { return bool(Modules); }
    void StartLevel(Ref<WayPoint> startPoint) { StartLevel(startPoint, UseTeleport); }
    void StartLevel(Ref<WayPoint> startPoint, bool isTeleport);

    void OnStarted() override { StartRoutine(Begin()); }

private:
    Routine Begin();
    void OnModulesReady();
    void OnAllModulesCompleted() { LogInfo("All modules completed"); }

    bool _levelReady = false;
};
