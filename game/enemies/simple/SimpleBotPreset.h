// Dress a simple soldier in a scene: how he fights, and how he looks.
#pragma once

class SimpleBot;

// A set of times to put on a soldier.
class SimpleBotPreset : public Component {
    COMPONENT(SimpleBotPreset, Component)
public:
    Ref<SimpleBot> Target;
    float BeforeShootDelay = 0, ShootDuration = 0, AfterShootDelay = 0, ShelterDuration = 0;
    bool ShootAllBullets = false;

    void SetPreset();
};
