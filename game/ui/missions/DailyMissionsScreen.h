// The missions of the day as a list. A finished one has a button that takes its reward.
#pragma once
#include "engine/ui/Control.h"
#include "game/ui/dialogs/DialogOpener.h"
#include "game/ui/missions/DailyMissionRow.h"

class DailyMissionItemView : public DailyMissionRow {
    COMPONENT(DailyMissionItemView, DailyMissionRow)
public:
    enum class States { Locked, WaitClaim, Taken };

    Hook<int> ClaimEvent, LockedClickEvent;  // which mission

    void SetData(int missionIndex, DailyMissionsManager::Mission mission);
    void ClaimClick() { ClaimEvent.Invoke(MissionIndex); }
    void LockedClick() { LockedClickEvent.Invoke(MissionIndex); }
    const Ref<Button>& GetClaimButton() const { return _claimButton; }

private:
    void SetState(States);

    Ref<SceneObject> _lockedView, _normalView, _takenView;  // by state: one of them is on
    Ref<Image> _progressBarDisabled;                        // in place of the bar once it is finished
    Ref<Button> _claimButton;
};

class DailyMissionsScreen : public Component {
    COMPONENT(DailyMissionsScreen, Component)
public:
    Ref<UiRect> ItemsContent;
    Ref<Prefab> ItemViewTemplate;  // with a DailyMissionItemView
    Ref<Label> TimeView;

    const std::vector<Ref<DailyMissionItemView>>& ItemViews() const { return _itemViews; }

    void Init(Ref<DailyMissionsManager> manager);
    void UpdateView();

    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    void RebuildItems();
    void ClearItems();
    void OnClaim(int missionIndex);

    std::vector<Ref<DailyMissionItemView>> _itemViews;
    Ref<DailyMissionsManager> _manager;
};

// Its PopupReference has a DailyMissionsScreen.
class DailyMissionsOpener : public DialogOpener {
    COMPONENT(DailyMissionsOpener, DialogOpener)
protected:
    void OnLoaded(Zemko::UISystem::DialogPopup&) override;
};
