/*
 * Runs the scene in which the player frees a caged dog. Entering starts PlayIE, which makes the
 * offer and, on success, plays the release as a fixed sequence of motions, camera moves and waits.
 * The barks and cage noises aren't part of that sequence: the two animators send keys, which
 * OnDogEvent and OnCageEvent turn into sounds. The scene ends as complete even after a refusal.
 */
#include "game/levels/moments/finds/CutPoint_DogFree.h"

#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/moments/finds/OfferCutPoint.h"

DESCRIBE(CutPoint_DogFree) {
    FIELDS(PurchaseKey, OfferAsset, OfferPointer, CameraWaitPoint, CameraOpenPoint, CameraEndPoint,
           PlayerOpenAnim, CageAnimator, CageAudio, DogAudio, CageOpenAnimation, Dog, DogStayAnim,
           DogWaitAnim, DogOutAnim, UnlockSound, OpenSound, DogCrySound, DogSnifSound, DogJumpSound,
           DogEndIdleSound, DogEndWufSound, DogEndWuf2Sound, OfferSuccessEvent, EndEvent);
    NEEDS(OfferAsset, OfferPointer, CameraWaitPoint, CameraOpenPoint, CameraEndPoint, CageAnimator, CageAudio,
          DogAudio, Dog);
}

void CutPoint_DogFree::OnStarted() {
    // A dog that is already free is hidden before any listener is added, and IsActive turns false,
    // so PlayIE later skips the offer.
    if (OfferCutPoint::IsPurchased(PurchaseKey)) return Deactive();
    CrossFade(Dog->GetAnimator, DogStayAnim, 0.4f);
    if (auto events = Dog->Obj().GetComponent<AnimatorEventsListener>())
        events->Event.Add(this, &CutPoint_DogFree::OnDogEvent);
    if (auto events = CageAnimator->Obj().GetComponent<AnimatorEventsListener>())
        events->Event.Add(this, &CutPoint_DogFree::OnCageEvent);
}
void CutPoint_DogFree::Deactive() {
    Dog->Obj().SetActive(false);
    IsActive = false;
}

Routine CutPoint_DogFree::PlayIE() {
    if (IsActive) co_await Offer();
    // Set before the events go out, so a listener that asks IsComplete gets true.
    _isComplete = true;
    EndEvent.Invoke();
    ConditionEvent.Raise(this);
}
Routine CutPoint_DogFree::Offer() {
    if (auto level = The<LevelManager>) level->StopLevelTimer();
    HideControlls();
    SetCamera(CameraWaitPoint, 1);
    IPlayerScreen::Offer offer{OfferAsset, PurchaseKey, OfferPointer};
    co_await Ask(offer);
    if (_answer != Answers::Success) co_return;
    OfferSuccessEvent.Invoke();
    co_await FreeIt();
}
Routine CutPoint_DogFree::FreeIt() {
    CrossFade(Dog->GetAnimator, DogWaitAnim, 0.4f);
    SetCamera(CameraOpenPoint, 1);
    _actor->EquipController->HideWeapon();
    // The hands must be empty before the cage motion, or the weapon would still be in them.
    co_await WaitEmptyHands();
    _actor->PrepareToCutscene();
    co_await NextFrame{};
    PlayMotion(PlayerOpenAnim, 0.2f);
    CageAnimator->Play(CageOpenAnimation);
    // The opening gets 4 seconds before the dog leaves, and the dog 5 before PlayIE reports the
    // end.
    co_await Seconds{4};
    CrossFade(Dog->GetAnimator, DogOutAnim, 0.2f);
    SetCamera(CameraEndPoint, 2);
    co_await Seconds{5};
}

void CutPoint_DogFree::OnDogEvent(std::string key) {
    const std::map<std::string, Ref<AudioClip>> sounds{
        {"Wuf", DogEndWufSound},    {"Wuf2", DogEndWuf2Sound},   {"Wuf3", DogEndWuf2Sound},
        {"Snif", DogSnifSound},     {"Jump", DogJumpSound},      {"EndIdle", DogEndIdleSound},
        {"EndWuf", DogEndWufSound}, {"EndWuf2", DogEndWuf2Sound}};
    // Some keys share a clip, as Wuf2, Wuf3 and EndWuf2 do; a key that isn't in the map makes no
    // sound.
    if (auto sound = sounds.find(key); sound != sounds.end()) DogAudio->PlayOneShot(sound->second);
}
void CutPoint_DogFree::OnCageEvent(std::string key) {
    if (key == "Unlock") {
        CageAudio->PlayOneShot(UnlockSound);
        DogAudio->PlayOneShot(DogCrySound);
    }
    if (key == "Open") CageAudio->PlayOneShot(OpenSound);
}
