// What a level brought, told with joy: each sum counts up with its sign, and so does the total; a claim
// doubles them where it does, and everything flies to the purses. Then the next scene loads.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/ui/results/RewardItemView.h"
#include "game/ui/widgets/Counters.h"

class SceneLoaderView;

// One sum.
class EarnedRewardView : public GameRewards::RewardItemView {
    COMPONENT(EarnedRewardView, GameRewards::RewardItemView)
public:
    struct Word {
        std::string Purpose, One, Many;  // "KILL" is told as "1 guard" or "10 guards"
    };
    std::vector<Word> Words;
    Ref<Image> CurrencyView;  // before the number
    Ref<SceneObject> DoubledView;
    Ref<AudioSource> Tick;  // as it begins to count; each sounds higher than the one before it
    float CountingTime = 0.6f, Apart = 0.12f;  // seconds; from each to the next

    void SetData(GameRewards::RewardData reward) override;
    void Multiply(int factor);  // where the reward allows it
    const GameRewards::RewardData& Reward() const { return _reward; }
    int Shown() const { return _shown; }

private:
    std::string Tell(const std::string& purpose) const;
    Routine Count(int from, int to, float delay);
    void ShowCount(int count);

    GameRewards::RewardData _reward;
    int _shown = 0;
    RoutineHandle _counting;
};
RECORD(EarnedRewardView::Word, Purpose, One, Many)

class EarningsView : public Component {
    COMPONENT(EarningsView, Component)
public:
    Ref<SceneObject> Row;  // the sums are right below it
    Ref<Label> MoneyTotal, GoldTotal;
    Ref<ValueCounterView> MoneyPurse, GoldPurse;
    Ref<Prefab> MoneyPiece, GoldPiece;  // what flies
    Ref<AudioClip> FlightSound;
    Ref<SceneLoaderView> Farewell;  // keeps the page until all have arrived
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
