// Shows off what a level has earned: each sum counts up, and so does the total. Claiming may double them, and
// lets coins fly to the player's purses. Then the next scene loads.
#pragma once
#include "engine/audio/AudioClip.h"
#include "game/ui/widgets/progress/Counters.h"

class EarnedRewardView;
class SceneLoaderView;

class EarningsView : public Component {
    COMPONENT(EarningsView, Component)
public:
    Ref<SceneObject> Row;  // the sums are its children
    Ref<Label> MoneyTotal, GoldTotal;
    Ref<ValueCounterView> MoneyPurse, GoldPurse;
    Ref<Prefab> MoneyPiece, GoldPiece;  // the flying pieces
    Ref<AudioClip> FlightSound;
    Ref<SceneLoaderView> Farewell;  // keeps the page up until the purses have counted up
    int Pieces = 5;                 // for each sum
    float FlightTime = 0.35f;       // seconds

    void Claim(int factor);  // only shows it: the wallet has the money already

    void OnEnabled() override;
    void OnFrame() override;

private:
    Routine Fly(std::vector<Ref<EarnedRewardView>> sums, float counting);
    Routine Fly(Ref<EarnedRewardView> sum);

    bool _isClaimed = false;
};
