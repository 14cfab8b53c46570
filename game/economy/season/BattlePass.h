// A player's season: the points, and the claimed rewards. Screens decide whether a reward may be claimed.
#pragma once
#include "game/economy/season/BattlePassDataSO.h"

namespace BattlePassModule {

enum class RewardIndexs { Free, Prem };
ENUM(RewardIndexs, Free, Prem)

class BattlePass : public Object {
public:
    BattlePass(BattlePassData data, Ref<BattlePassDataSO> config) : Config(config), _data(std::move(data)) {}

    const Ref<BattlePassDataSO> Config;
    Event<std::string> OpenRewardEvent;  // new points opened a tier
    Event<> ChangedEvent;
    Event<std::string, RewardIndexs, std::string> TakeRewardEvent;  // tier, free or premium, placement

    const BattlePassData& GetData() const { return _data; }
    bool IsPurchased() const { return _isPurchased; }
    int ExistsPoints() const { return _data.ExistsPoints; }
    void SetPurchased(bool);
    void ForceUpdate() { ChangedEvent.Raise(); }

    void AddPoints(int points);
    void ResetPoints();
    void ResetRewards();
    int NewItemsCount(int previous, int now) const;  // tiers that open between the two

    bool IsRewardTaken(const std::string& itemKey, RewardIndexs index) const;
    bool HasUnclaimed() const;  // the player may claim a reward now
    void TakeReward(const std::string& itemKey, RewardIndexs index, const std::string& placement);
    void SetRewardTaken(bool state, const std::string& itemKey, RewardIndexs index);

private:
    BattlePassData _data;
    bool _isPurchased = false;
};

}  // namespace BattlePassModule
