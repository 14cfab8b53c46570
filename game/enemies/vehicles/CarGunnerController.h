// Puts soldiers on a car: they fight from it while it drives.
#pragma once
#include "game/characters/cover/Shelter.h"
#include "game/enemies/IStrengthened.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/enemies/soldier/HumanoidBot.h"

class CarGunnerController : public Component, public IStrengthened {
    COMPONENT(CarGunnerController, Component)
public:
    Ref<SimpleBot> Gunner;  // either this or HGunner is set, or both
    Ref<HumanoidBot> HGunner;
    Ref<Shelter> GunnerPosition;
    Ref<SceneObject> GunnerParent;  // where he stands

    void OnCarDestroy();                                   // the gunners no longer move with the car
    void Strengthen(float health, float damage) override;  // strengthens only the car's gun

    void OnCreated() override;
    void OnStarted() override;

private:
    void Mount(SceneObject& gunner);
};
