// The player finds something, may have it for a video, and gets it on winning the level. A player who
// declines just plays on.
#pragma once
#include "game/core/ICondition.h"
#include "game/levels/moments/CutPoint.h"
#include "game/levels/rewards/IDynamicRewardModule.h"

class OfferCutPoint : public CutPoint, public ICondition, public IDynamicRewardModule {
    COMPONENT(OfferCutPoint, CutPoint)
public:
    static bool IsPurchased(const std::string& key);

    bool IsComplete() const override { return _isEnd; }

protected:
    void OnBrokenOff() override { _isEnd = true; }
    void RegisterReward();

    bool _isEnd = false;
};
