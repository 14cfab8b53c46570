// Gives the player plenty of grenades.
#pragma once

class Inventory;
class PlayerHumanoid;

class PlayerTester : public Component {
    COMPONENT(PlayerTester, Component)
public:
    Ref<PlayerHumanoid> GetPlayer;

    static void FillGrenades(const Inventory&, int slot);  // does nothing if the slot has none

    void OnStarted() override;
};
