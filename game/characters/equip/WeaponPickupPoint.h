// Lends a weapon of the level to somebody while he stands at a place: a mounted gun, a launcher that lies
// ready. He keeps it in hand until he leaves, then his own one comes back.
#pragma once
#include "game/weapons/Weapon.h"

class Humanoid;
class WeaponStand;

class WeaponPickupPoint : public Component {
    COMPONENT(WeaponPickupPoint, Component)
public:
    bool Enabled = true;
    Ref<::Weapon> Weapon;
    std::string RecipientID = "Player";  // who may take it
    bool DropAfterShoot = false;         // the first shot ends the loan
    Hook<> WeaponTakenEvent;

    // Who came to the place, and who left it.
    void Enter(Ref<SceneObject>);
    void Exit(Ref<SceneObject>);
    void DropWeapon();

    void OnCreated() override;
    void OnFrame() override;

private:
    void OnChanged(int slot);

    Ref<Humanoid> _recipient;
    Ref<WeaponStand> _stand;  // it turns to where he aims
};
