// One of the sums that a level has earned.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/ui/rewards/RewardItemView.h"

class EarnedRewardView : public GameRewards::RewardItemView {
    COMPONENT(EarnedRewardView, GameRewards::RewardItemView)
public:
    struct Word {
        std::string Purpose, One, Many;  // "KILL" is shown as "1 guard" or "10 guards"
    };
    std::vector<Word> Words;
    Ref<Image> CurrencyView;  // shown before the number
    Ref<SceneObject> DoubledView;
    Ref<AudioSource> Tick;                     // plays as counting starts, higher for each next sum
    float CountingTime = 0.6f, Apart = 0.12f;  // seconds; between the sums' starts

    void SetData(GameRewards::RewardData reward) override;
    void Multiply(int factor);  // unless the reward can't be multiplied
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
