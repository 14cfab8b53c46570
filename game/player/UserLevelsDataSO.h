// How much experience each level of the player takes.
#pragma once

class UserLevelsDataSO : public Asset {
    ASSET(UserLevelsDataSO, Asset)
public:
    struct Data {
        int Experience = 0;
    };
    std::vector<Data> Levels;
};
RECORD(UserLevelsDataSO::Data, Experience)
