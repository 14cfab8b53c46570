// Counts one enemy for the achievements: head shots, and his end.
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
