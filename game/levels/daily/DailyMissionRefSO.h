// A mission of the day.
#pragma once

class DailyMissionRefSO : public Asset {
    ASSET(DailyMissionRefSO, Asset)
public:
    std::string ReferenceKey;
    std::string Info;         // as the player reads it
    std::string ProgressKey;  // of the events that advance it
    int Required = 0;
    int Reward = 0;
};
