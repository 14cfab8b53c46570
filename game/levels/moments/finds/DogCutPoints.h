// The dog and the player.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/ambient/DogBot.h"
#include "game/core/ICondition.h"
#include "game/levels/moments/CutPoint.h"

// It sits in a cage. He may let it out for a video; whoever has freed it finds an empty cage.
class CutPoint_DogFree : public CutPoint, public ICondition {
    COMPONENT(CutPoint_DogFree, CutPoint)
public:
    std::string PurchaseKey = "DogFree";  // also the video's placement
    Ref<Prefab> OfferAsset;
    Ref<SceneObject> OfferPointer;
    Ref<SceneObject> CameraWaitPoint, CameraOpenPoint, CameraEndPoint;
    StateName PlayerOpenAnim = "OpenCage";
    Ref<Animator> CageAnimator;
    Ref<AudioSource> CageAudio, DogAudio;
    StateName CageOpenAnimation = "Open";
    Ref<DogBot> Dog;
    StateName DogStayAnim = "Stay", DogWaitAnim = "Wait", DogOutAnim = "Out";
    Ref<AudioClip> UnlockSound, OpenSound, DogCrySound, DogSnifSound, DogJumpSound, DogEndIdleSound,
        DogEndWufSound, DogEndWuf2Sound;
    Hook<> OfferSuccessEvent, EndEvent;
    bool IsActive = true;

    bool IsComplete() const override { return _isComplete; }
    SceneObject* GetConditionObject() const override { return &Obj(); }
    void OnStarted() override;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnBrokenOff() override { _isComplete = true; }

private:
    Routine PlayIE();
    Routine Offer();
    Routine FreeIt();
    void Deactive();
    void OnDogEvent(std::string key);
    void OnCageEvent(std::string key);

    bool _isComplete = false;
};

// It comes to him and stays with him.
class DogUnlockCutscene : public CutPoint, public ICondition {
    COMPONENT(DogUnlockCutscene, CutPoint)
public:
    std::string PlacementKey = "Offer_MetaDog", BuyKey = "MetaDog";
    Ref<Prefab> Offer;
    Ref<DogBot> Dog;
    Ref<SceneObject> DogTakePoint;
    Hook<> StartEvent, EndEvent;

    void Play();
    void Activte();  // from now on a purchase doesn't switch it off
    void Disable();

    bool IsComplete() const override { return _complete; }
    SceneObject* GetConditionObject() const override { return &Obj(); }

protected:
    void OnActorEnter() override;
    void OnBrokenOff() override { _complete = true; }

private:
    Routine PlayIE();
    void OnDogDestination() { _isDogDestination = true; }

    bool _isDogDestination = false, _complete = false;
};
