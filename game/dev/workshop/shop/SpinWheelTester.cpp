#include "game/dev/workshop/shop/SpinWheelTester.h"

DESCRIBE(SpinWheelTester) {
    FIELDS(Wheel, SpinTime, Rewards);
    NEEDS(Wheel);
    METHODS(Spin);
}

void SpinWheelTester::OnCreated() {
    SegmentsData.clear();
    for (const GameRewards::RewardItem& item : Rewards) {
        GameRewards::RewardData reward = item.GetReward();
        SegmentsData.push_back({reward.Icon, reward.Name, 1});
    }
    Wheel->SetSegments(SegmentsData);
}
void SpinWheelTester::Spin() {
    SpinResult = Wheel->Spin(SpinTime, [self = Ref<SpinWheelTester>(this)] {
        if (self) self->OnSpinAnimationEnd();
    });
}
void SpinWheelTester::OnSpinAnimationEnd() {
    LogInfo("the wheel stands at {0}", Rewards.at(size_t(SpinResult)).GetReward().Name);
}
