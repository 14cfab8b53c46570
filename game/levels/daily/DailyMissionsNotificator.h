// Shows a badge for each completed mission until its reward is taken.
#pragma once

class DailyMissionsNotificator : public Component {
    COMPONENT(DailyMissionsNotificator, Component)
public:
    std::string NotifyPath = "daily_missions";
    void OnMissionComplete(std::string missionKey);
    void OnRewardTake(std::string missionKey);
    void OnRefresh();
};
