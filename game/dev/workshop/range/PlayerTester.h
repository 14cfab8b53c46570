// Gives the player plenty of grenades.
#pragma once

class PlayerHumanoid;

class PlayerTester : public Component {
    COMPONENT(PlayerTester, Component)
public:
    Ref<PlayerHumanoid> GetPlayer;
    void OnStarted() override;
};
