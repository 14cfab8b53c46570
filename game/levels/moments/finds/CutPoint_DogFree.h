// A dog sits in a cage. The player may let it out for a video, and from then on finds an empty cage.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/ambient/DogBot.h"
#include "game/core/ICondition.h"
#include "game/core/SoldierMotions.h"
#include "game/levels/moments/CutPoint.h"

class CutPoint_DogFree : public CutPoint, public ICondition {
    COMPONENT(CutPoint_DogFree, CutPoint)
public:
    std::string PurchaseKey = "DogFree";  // also the video's placement
    Ref<Prefab> OfferAsset;
    Ref<SceneObject> OfferPointer;
    Ref<SceneObject> CameraWaitPoint, CameraOpenPoint, CameraEndPoint;
    SoldierMotion PlayerOpenAnim = "OpenCage";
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
