// Below the player: tells the analytics services what killed him.
#pragma once

struct DamageData;

class PlayerAnalyst : public Component {
    COMPONENT(PlayerAnalyst, Component)
public:
    void OnStarted() override;

private:
    void OnDead(DamageData);
};
