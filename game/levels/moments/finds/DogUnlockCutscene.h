// In return for a video, a dog comes to the player and stays.
#pragma once
#include "game/ambient/DogBot.h"
#include "game/core/ICondition.h"
#include "game/levels/moments/CutPoint.h"

class DogUnlockCutscene : public CutPoint, public ICondition {
    COMPONENT(DogUnlockCutscene, CutPoint)
public:
    std::string PlacementKey = "Offer_MetaDog", BuyKey = "MetaDog";
    Ref<Prefab> Offer;
    Ref<DogBot> Dog;
    Ref<SceneObject> DogTakePoint;
    Hook<> StartEvent, EndEvent;

    void Play();
    void Activte();  // from now on, buying the dog doesn't disable this
    void Disable();

    bool IsComplete() const override { return _complete; }

protected:
    void OnActorEnter() override;
    void OnBrokenOff() override { _complete = true; }

private:
    Routine PlayIE();
    void OnDogDestination() { _isDogDestination = true; }

    bool _isDogDestination = false, _complete = false;
};
