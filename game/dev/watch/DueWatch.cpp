/*
 * Compares what should have happened with what did, and reports the difference through a callback.
 * Moments are remembered while the level goes on and checked once it is won, whereas waves are
 * simply asked at the end. The wait for the screen is measured by a time stamp that moves on as
 * long as all is well.
 */
#include "game/dev/watch/DueWatch.h"

#include "game/core/Services.h"
#include "game/levels/fights/GuardWave.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/moments/CutPoint.h"
#include "game/ui/attention/AttentionController.h"

static constexpr double kPatience = 2;  // seconds; the next one in the queue always waits for half a second

void DueWatch::Look(const Say& say) {
    LookAtLevel(say);
    LookAtScreen(say);
}

void DueWatch::LookAtLevel(const Say& say) {
    auto level = The<LevelManager>;
    // Without a level the memory is emptied, since its addresses belong to the objects of the last
    // one.
    if (!level || level->State() == LevelManager::States::None) return _hasCome.clear();
    bool isWon = level->State() == LevelManager::States::End && level->Player->IsAlive();
    for (const Ref<Moment>& moment : World::FindAll<Moment>()) {
        auto cut = Cast<CutPoint>(moment.Get());
        if (cut && cut->ActorType == CutPoint::ActorTypes::Bot) continue;  // he may die on the way there
        const SceneObject& place = moment->Obj();
        auto goal = place.GetComponent<ICondition>();  // already complete if the player owns its prize
        // Noted in every state of the level, because a moment that is over may no longer show that
        // it ran.
        if (moment->IsRunning() || (goal && goal->IsComplete())) _hasCome.insert(&place);
        else if (isWon && !_hasCome.contains(&place)) return say(place, "never came");
    }
    if (!isWon) return;
    for (const Ref<GuardWave>& wave : World::FindAll<GuardWave>())
        if (!wave->IsComplete()) return say(wave->Obj(), "never came, or not all of it");
}

void DueWatch::LookAtScreen(const Say& say) {
    auto waiting = AttentionController::GetQueueSnapshot();
    // The stamp stands still only while something waits and the screen is free, so the patience
    // applies to one unbroken stretch.
    if (waiting.empty() || AttentionController::IsBusy()) _lastServed = Time::Now;
    if (Time::Now - _lastServed < kPatience) return;
    if (auto first = dynamic_cast<const Component*>(waiting.front().Get()))
        say(first->Obj(), "waits for the screen, and nobody has it");
}
