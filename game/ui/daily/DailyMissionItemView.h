// A mission of the day. A finished one has a button that takes its reward.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/ui/daily/DailyMissionRow.h"

class DailyMissionItemView : public DailyMissionRow {
    COMPONENT(DailyMissionItemView, DailyMissionRow)
public:
    enum class States { Locked, WaitClaim, Taken };

    Hook<int> ClaimEvent, LockedClickEvent;  // the mission's index

    void SetData(int missionIndex, DailyMissionsManager::Mission mission);
    void ClaimClick() { ClaimEvent.Invoke(MissionIndex); }
    void LockedClick() { LockedClickEvent.Invoke(MissionIndex); }
    const Ref<Button>& GetClaimButton() const { return _claimButton; }

private:
    void SetState(States);

    Ref<SceneObject> _lockedView, _normalView, _takenView;  // one of them is on, depending on the state
    Ref<Image> _progressBarDisabled;                        // replaces the bar once the mission is finished
    Ref<Button> _claimButton;
};
