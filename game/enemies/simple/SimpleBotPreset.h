// Sets of times for a simple soldier: how long he hides, waits and fires.
#pragma once

class SimpleBot;

class SimpleBotPreset : public Component {
    COMPONENT(SimpleBotPreset, Component)
public:
    Ref<SimpleBot> Target;
    float BeforeShootDelay = 0, ShootDuration = 0, AfterShootDelay = 0, ShelterDuration = 0;
    bool ShootAllBullets = false;

    void SetPreset();
};
