// Knows which missions a level has completed.
#pragma once
#include "game/core/Services.h"
#include "game/levels/daily/DailyMissionsManager.h"

class DailyMissionsLevelTracker : public Component {
    COMPONENT(DailyMissionsLevelTracker, Component)
public:
    using Mission = DailyMissionsManager::Mission;

    std::vector<Mission> GetCompletedDuringLevel() const;
    // What is worth showing at the end of a level: completed in it, then the nearest to their end, then those
    // whose reward is taken.
    std::vector<Mission> GetMissionsForPreview(int count) const;

    void OnCreated() override { The<DailyMissionsLevelTracker> = this; }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void CaptureStartSnapshot();

    std::map<std::string, bool> _wasComplete;  // by mission, when the level started
};
