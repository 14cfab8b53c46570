// Leads a soldier from shelter to shelter and has him look out of each, to check the poses and the covers.
#pragma once

class Humanoid;
class WayPoint;

class CoverDrill : public Component {
    COMPONENT(CoverDrill, Component)
public:
    Ref<Humanoid> Soldier;             // takes the weapon of his first slot
    std::vector<Ref<WayPoint>> Route;  // repeated forever; with a single one he stays there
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
