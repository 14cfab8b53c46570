// The list of the missions of the day.
#pragma once
#include "engine/ui/UiRect.h"
#include "engine/ui/text/Label.h"
#include "game/levels/daily/DailyMissionsManager.h"

class DailyMissionItemView;

class DailyMissionsScreen : public Component {
    COMPONENT(DailyMissionsScreen, Component)
public:
    Ref<UiRect> ItemsContent;
    Ref<Prefab> ItemViewTemplate;  // with a DailyMissionItemView
    Ref<Label> TimeView;
    Ref<SceneObject> ClaimAllButton;  // shown while several rewards wait

    const std::vector<Ref<DailyMissionItemView>>& ItemViews() const { return _itemViews; }

    void Init(Ref<DailyMissionsManager> manager);
    void UpdateView();
    void ClaimAll();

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
