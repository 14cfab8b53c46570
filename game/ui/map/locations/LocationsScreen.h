// The menu's map: the player chooses a location, a mission in it, and plays.
#pragma once
#include "game/levels/campaign/LocationsController.h"
#include "game/levels/campaign/LocationsDataSO.h"
#include "game/levels/campaign/MissionSO.h"
#include "game/ui/map/levels/LevelInfoScreen.h"
#include "game/ui/map/locations/LocationView.h"
#include "game/ui/map/locations/LocationsSceneRoot.h"
#include "game/ui/selection/ScrollSelector.h"

class LocationsScreen : public Component {
    COMPONENT(LocationsScreen, Component)
public:
    static inline Event<Ref<MissionSO>> StartMissionEvent;  // a mission was started from the map

    Ref<LocationsController> GetController;
    Ref<LevelInfoScreen> LevelInfo;
    Ref<Prefab> LocationToggleTemplate;  // with a LocationToggle
    Ref<ScrollSelector> LocationsSelector;
    Ref<LocationsSceneRoot> SceneRoot;  // none when the page runs without scenery
    Ref<UiRect> LocationViewsContainer;

    void PlayMission(Ref<MissionSO> mission);
    void PlayDefaultMission();
    void ShowTab();
    void SelectRecommendedSideMission();
    static bool TryGetRecommendedSideMissionIndex(const Ref<LocationView>& view, int& index);
    void UpdateView();
    void OnLocationSelected(int index);
    void OnLocationToggleSelect(int index);

    const std::vector<Ref<LocationView>>& GetLocationViews() const { return _locationViews; }
    Ref<LocationView> SelectedLocationView() const;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    using LocationEntry = LocationsDataSO::LocationEntry;
    void AddLocation(const LocationEntry&, int index);
    std::string InfoOf(int index) const;
    void OnGoToEquip(Ref<ItemDataSO> item);

    std::vector<Ref<LocationView>> _locationViews;  // one per location; none if it is always locked
};
