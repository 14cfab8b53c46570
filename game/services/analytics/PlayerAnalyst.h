// Reports to the analytics services what killed the player. It is on an object below the player.
#pragma once

struct DamageData;

class PlayerAnalyst : public Component {
    COMPONENT(PlayerAnalyst, Component)
public:
    void OnStarted() override;

private:
    void OnDead(DamageData);
};
