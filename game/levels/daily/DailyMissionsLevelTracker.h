// Knows which missions of the day were completed during a level.
#pragma once
#include "game/core/Services.h"
#include "game/levels/daily/DailyMissionsManager.h"

class DailyMissionsLevelTracker : public Component {
    COMPONENT(DailyMissionsLevelTracker, Component)
public:
    using Mission = DailyMissionsManager::Mission;

    std::vector<Mission> GetCompletedDuringLevel() const;
    // The missions worth showing at the end of a level: first those completed in it, then those closest to
    // completion, then those whose reward is already taken.
    std::vector<Mission> GetMissionsForPreview(int count) const;

    void OnCreated() override { The<DailyMissionsLevelTracker> = this; }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void CaptureStartSnapshot();

    std::map<std::string, bool> _wasComplete;  // by mission, when the level started
};
