// Leads a soldier from shelter to shelter and has him look out of each: for looking at the poses, and for
// trying covers.
#pragma once

class Humanoid;
class WayPoint;

class CoverDrill : public Component {
    COMPONENT(CoverDrill, Component)
public:
    Ref<Humanoid> Soldier;             // takes the weapon of his first slot
    std::vector<Ref<WayPoint>> Route;  // round and round; at a single one he stays
    Ref<SceneObject> Enemy;            // what he aims at
    float HideTime = 1, OutTime = 2;   // seconds
    bool Shoots = false;
    Hook<Ref<WayPoint>> HeldEvent;  // he has looked out there and hides again

    void OnStarted() override;
    void OnFrame() override;

private:
    Routine Run();
    void LookOut(bool out);
};
