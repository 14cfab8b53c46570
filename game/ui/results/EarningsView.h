// What a level brought, told with joy: each sum counts up with its sign, and so does the total; a claim
// doubles them where it does, and everything flies to the purses. Then the next scene loads.
#pragma once
#include "engine/audio/AudioClip.h"
#include "game/ui/widgets/progress/Counters.h"

class EarnedRewardView;
class SceneLoaderView;

class EarningsView : public Component {
    COMPONENT(EarningsView, Component)
public:
    Ref<SceneObject> Row;  // the sums are right below it
    Ref<Label> MoneyTotal, GoldTotal;
    Ref<ValueCounterView> MoneyPurse, GoldPurse;
    Ref<Prefab> MoneyPiece, GoldPiece;  // what flies
    Ref<AudioClip> FlightSound;
    Ref<SceneLoaderView> Farewell;  // keeps the page until the purses are full
    int Pieces = 5;                 // of each sum
    float FlightTime = 0.35f;       // seconds

    void Claim(int factor);  // the wallet has it already

    void OnEnabled() override;
    void OnFrame() override;

private:
    Routine Fly(std::vector<Ref<EarnedRewardView>> sums, float counting);
    Routine Fly(Ref<EarnedRewardView> sum);

    bool _isClaimed = false;
};
