// Looks around the player for an enemy's grenade that he can throw back, and for weapons on the ground.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/pictures/Image.h"

class Humanoid;
class PlayerControllsUI;
class ReturnPTPGrenade;
class Weapon;

class NearbyWeaponsScanner : public Component {
    COMPONENT(NearbyWeaponsScanner, Component)
public:
    Ref<PlayerControllsUI> PlayerControlls;
    std::vector<int> Layers;           // the physics layers to search
    float Radius = 2;                  // metres
    std::vector<Ref<Button>> Buttons;  // one for each weapon
    Ref<Button> GrenadeButton;         // throws it back
    Ref<Image> GrenadeButtonProgress;  // the time until it explodes
    bool ScanAllWeapons = false;       // false: only grenades

    void OnSelectNearbyWeapon(int index);
    void OnClickGrenadeButton();

    void OnCreated() override;
    void OnFrame() override;

private:
    void Scan(const Humanoid& player);
    void ShowWeapon(size_t index, const Ref<Weapon>&);  // none: the button is hidden

    std::vector<Ref<Weapon>> _nearbyWeapons;  // the weapon of each button
    Ref<ReturnPTPGrenade> _nearbyReturnGrenade;
};
