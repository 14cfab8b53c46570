// Seats soldiers on a car: they fight from a place that drives along.
#pragma once
#include "game/characters/cover/Shelter.h"
#include "game/enemies/IStrengthened.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/enemies/soldier/HumanoidBot.h"

class CarGunnerController : public Component, public IStrengthened {
    COMPONENT(CarGunnerController, Component)
public:
    Ref<SimpleBot> Gunner;  // one of the two, or both
    Ref<HumanoidBot> HGunner;
    Ref<Shelter> GunnerPosition;
    Ref<SceneObject> GunnerParent;  // where he stands

    void OnCarDestroy();                                   // they are let go
    void Strengthen(float health, float damage) override;  // the car's gun

    void OnCreated() override;
    void OnStarted() override;

private:
    void Mount(SceneObject& gunner);
};
