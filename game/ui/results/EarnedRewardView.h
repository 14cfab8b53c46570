// One sum of what a level brought.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/ui/rewards/RewardItemView.h"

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
