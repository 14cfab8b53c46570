// What advances the missions of the day, and what follows them through a level.
#pragma once
#include "game/core/Services.h"
#include "game/levels/missions/DailyMissionsManager.h"

struct DamageData;

// Listens while it is enabled; each kind to one event.
class DMProgressor : public Component {
    COMPONENT(DMProgressor, Component)
public:
    std::string ProgressKey;

protected:
    void Advance();
};

class DMProgressor_Kill : public DMProgressor {
    COMPONENT(DMProgressor_Kill, DMProgressor)
public:
    DMProgressor_Kill() { ProgressKey = "dm_kill"; }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnDead(DamageData);
};

class DMProgressor_Grenade : public DMProgressor {
    COMPONENT(DMProgressor_Grenade, DMProgressor)
public:
    DMProgressor_Grenade() { ProgressKey = "dm_grenade_kill"; }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnDead(DamageData);
};

class DMProgressor_Headshot : public DMProgressor {
    COMPONENT(DMProgressor_Headshot, DMProgressor)
public:
    DMProgressor_Headshot() { ProgressKey = "dm_headshot"; }

    void OnEnabled() override;
    void OnDisabled() override;
};

class DMProgressor_PlayLevel : public DMProgressor {
    COMPONENT(DMProgressor_PlayLevel, DMProgressor)
public:
    DMProgressor_PlayLevel() { ProgressKey = "dm_playlevel"; }

    void OnEnabled() override;
    void OnDisabled() override;
};

class DMProgressor_UpgradeItem : public DMProgressor {
    COMPONENT(DMProgressor_UpgradeItem, DMProgressor)
public:
    DMProgressor_UpgradeItem() { ProgressKey = "dm_upgrade"; }

    void OnEnabled() override;
    void OnDisabled() override;
};

// For events of scenes.
class DailyMissionProgressor : public Component {
    COMPONENT(DailyMissionProgressor, Component)
public:
    Ref<DailyMissionRefSO> MissionRef;
    void AddProgress(int value);
    void ResetProgress();
    void RefreshMissions();
};

// Keeps the badges of finished missions.
class DailyMissionsNotificator : public Component {
    COMPONENT(DailyMissionsNotificator, Component)
public:
    std::string NotifyPath = "daily_missions";
    void OnMissionComplete(std::string missionKey);
    void OnRewardTake(std::string missionKey);
    void OnRefresh();
};

// Knows which missions a level has completed.
class DailyMissionsLevelTracker : public Component {
    COMPONENT(DailyMissionsLevelTracker, Component)
public:
    using Mission = DailyMissionsManager::Mission;

    std::vector<Mission> GetCompletedDuringLevel() const;
    // What is worth showing at the end of a level: completed in it, then the nearest to their end, then the
    // rest.
    std::vector<Mission> GetMissionsForPreview(int count) const;

    void OnCreated() override { The<DailyMissionsLevelTracker> = this; }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void CaptureStartSnapshot();

    std::map<std::string, bool> _wasComplete;  // by mission, when the level started
};
