// How much experience each level of the player takes.
#pragma once

class UserLevelsDataSO : public Asset {
    ASSET(UserLevelsDataSO, Asset)
public:
    struct Data {
        int Experience = 0;
    };
    std::vector<Data> Levels;  // from level 0 on

    int MaxLevel() const { return std::max(int(Levels.size()) - 1, 0); }
    int MaxExp() const { return GetExpOfLevel(int(Levels.size())); }
    int GetExpOfLevel(int levelIndex) const;  // where it begins; past the last or below 0: the total
};
RECORD(UserLevelsDataSO::Data, Experience)
