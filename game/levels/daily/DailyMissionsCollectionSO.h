// The pool that the missions of the day are drawn from.
#pragma once

class DailyMissionRefSO;

class DailyMissionsCollectionSO : public Asset {
    ASSET(DailyMissionsCollectionSO, Asset)
public:
    struct Group {
        std::vector<Ref<DailyMissionRefSO>> Missions;
    };
    int MaxMissionsCount = 6;
    int64_t ExpireTime = 86400;  // seconds after the draw
    std::vector<Group> Groups;   // one mission is drawn from each
};
RECORD(DailyMissionsCollectionSO::Group, Missions)
