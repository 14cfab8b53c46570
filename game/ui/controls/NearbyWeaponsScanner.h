// Looks around the player for a soldier's grenade that he can throw back, and for weapons that lie about.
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
    std::vector<int> Layers;           // where such things lie
    float Radius = 2;                  // metres
    std::vector<Ref<Button>> Buttons;  // one for each weapon
    Ref<Button> GrenadeButton;         // throws it back
    Ref<Image> GrenadeButtonProgress;  // what is left of its time
    bool ScanAllWeapons = false;       // else grenades only

    void OnSelectNearbyWeapon(int index);
    void OnClickGrenadeButton();

    void OnCreated() override;
    void OnFrame() override;

private:
    void Scan(const Humanoid& player);
    void ShowWeapon(size_t index, const Ref<Weapon>&);  // none: it offers nothing

    std::vector<Ref<Weapon>> _nearbyWeapons;  // behind each button
    Ref<ReturnPTPGrenade> _nearbyReturnGrenade;
};
