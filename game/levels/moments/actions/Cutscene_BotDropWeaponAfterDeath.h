// When an enemy dies, his weapon flies to the place where the player picks it up.
#pragma once
#include "game/enemies/soldier/HumanoidBot.h"

class CutPoint_PickUpWeaponFromFloor;

class Cutscene_BotDropWeaponAfterDeath : public Component {
    COMPONENT(Cutscene_BotDropWeaponAfterDeath, Component)
public:
    Ref<HumanoidBot> Bot;
    Ref<CutPoint_PickUpWeaponFromFloor> GetWeaponCutscene;
    Ref<SceneObject> DeathCamera;
    float ToDeathCameraTime = 1, WeaponDropDelay = 0.7f, WeaponStartTransitionDelay = 2,
          WeaponTransitionTime = 0.1f, DelayToGetWeapon = 2;  // seconds
    Hook<> StartEvent, EndEvent;

    void Drop() { StartRoutine(DropIE()); }

    void OnStarted() override;

private:
    Routine DropIE();
    Routine FlyToPlace(Ref<SceneObject> weapon);
    void OnDead(DamageData) { Drop(); }
};
