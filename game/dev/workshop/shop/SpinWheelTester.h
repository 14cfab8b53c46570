// Fills a wheel of fortune from a list of rewards. The result is only logged.
#pragma once
#include "game/economy/rewards/RewardItem.h"
#include "game/ui/widgets/motion/SpinWheel.h"

class SpinWheelTester : public Component {
    COMPONENT(SpinWheelTester, Component)
public:
    Ref<SpinWheel> Wheel;
    float SpinTime = 2;
    std::vector<GameRewards::RewardItem> Rewards;
    int SpinResult = -1;
    std::vector<SpinWheel::SegmentData> SegmentsData;

    void Spin();

    void OnCreated() override;

private:
    void OnSpinAnimationEnd();
};
