// Lends a character one of the level's weapons, such as a mounted gun or a launcher, while he stands at a
// place. When he leaves, he gets his own weapon back.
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

    // Called with the character that comes to the place or leaves it.
    void Enter(Ref<SceneObject>);
    void Exit(Ref<SceneObject>);
    void DropWeapon();
    void EndLoan();  // for good: whoever comes later gets no weapon

    void OnCreated() override;
    void OnFrame() override;

private:
    void OnChanged(int slot);

    Ref<Humanoid> _recipient;
    Ref<WeaponStand> _stand;  // turns to where he aims
};
