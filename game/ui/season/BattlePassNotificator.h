// Switches on the season's badge.
#pragma once

class BattlePassNotificator : public Component {
    COMPONENT(BattlePassNotificator, Component)
public:
    std::string NotifyPath = "battlepass";
    void OpenReward(std::string key);
    void OnNewLoaded();
};
