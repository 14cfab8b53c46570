/*
 * Brings the dog to the player once an offer is accepted. Entering or a call to Play starts
 * PlayIE, which buys the dog, plays the taking motion, sends the dog to DogTakePoint and waits for
 * it to get there. A refusal skips all that but still completes the scene.
 */
#include "game/levels/moments/finds/DogUnlockCutscene.h"

#include "game/core/Services.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/levels/activators/IfPurchased.h"
#include "game/levels/manager/LevelManager.h"

DESCRIBE(DogUnlockCutscene) {
    FIELDS(PlacementKey, BuyKey, Offer, Dog, DogTakePoint, StartEvent, EndEvent);
    NEEDS(Offer, Dog, DogTakePoint);
    METHODS(Play, Activte, Disable);
}

// If the dog hasn't arrived by then, PlayIE goes on anyway.
static constexpr double kLongestWalk = 10;  // seconds

void DogUnlockCutscene::OnActorEnter() {
    if (!_complete) Begin(PlayIE());
}
void DogUnlockCutscene::Play() {
    if (IsRunning()) return;
    // Play may be called before anyone has entered, so the level's player then steps in as the
    // actor.
    if (auto level = The<LevelManager>; level && !_actor) _actor = level->Player;
    if (_actor) Begin(PlayIE());
    else LogError(*this, "nobody is there to take the dog");
}
void DogUnlockCutscene::Activte() {
    if (auto activator = Obj().GetComponent<EnableIfPurchased>()) World::Destroy(*activator);
}
void DogUnlockCutscene::Disable() {
    _complete = true;
    GetShelter->Type = Shelter::ShelterType::Empty;
    Obj().SetActive(false);
}

Routine DogUnlockCutscene::PlayIE() {
    // Must come before Buy, or the purchase could switch this object off in the middle of the
    // scene.
    Activte();
    StartEvent.Invoke();
    HideControlls();
    _actor->PrepareToCutscene();
    co_await Seconds{2};
    IPlayerScreen::Offer offer{Offer, PlacementKey, &Dog->Obj()};
    co_await Ask(offer);
    if (_answer == Answers::Success) {
        if (auto purchases = The<Zemko::PurchasesSystem::PurchasesManager>)  // null if a scene runs alone
            purchases->Buy(BuyKey);
        PlayMotion("TakeDogCut", 0.2f);
        co_await Seconds{2};
        Dog->DestinationEvent.Add(this, &DogUnlockCutscene::OnDogDestination);
        // Cleared before GoTo, so an arrival reported at once isn't wiped out.
        _isDogDestination = false;
        Dog->GoTo(DogTakePoint);
        for (double end = Time::Now + kLongestWalk; !_isDogDestination && Time::Now < end;)
            co_await NextFrame{};
        CrossFade(Dog->GetAnimator, "SnifSnif", 0.5f);
        co_await Seconds{5};
    }
    EndEvent.Invoke();
    _complete = true;
}
