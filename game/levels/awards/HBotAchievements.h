// Counts the head shots on one enemy, and his death, for the achievements.
#pragma once

class HumanoidBot;
struct DamageData;

class HBotAchievements : public Component {
    COMPONENT(HBotAchievements, Component)
public:
    Ref<HumanoidBot> Bot;

    void OnStarted() override;
    void OnDisabled() override;

private:
    void OnHeadshot(DamageData);
    void OnDead(DamageData);
};
