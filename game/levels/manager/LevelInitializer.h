// Starts a level once it stands, and sends the player on his way.
#pragma once

class WayPoint;

class LevelInitializer : public Component {
    COMPONENT(LevelInitializer, Component)
public:
    bool AutoStart = false;    // else the scene starts it
    float StartDelay = 1;      // seconds of game time, at least
    bool UseTeleport = false;  // he stands there at once
    Ref<WayPoint> StartWayPoint;
    Hook<> StartEvent;

    void StartLevel(Ref<WayPoint> startPoint) { StartLevel(startPoint, UseTeleport); }
    void StartLevel(Ref<WayPoint> startPoint, bool isTeleport);

    void OnStarted() override { StartRoutine(Begin()); }

private:
    Routine Begin();
};
