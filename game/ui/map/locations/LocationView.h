// A location on the map: a point for each of its missions, one of them selected. It opens with the player's
// last selection, unless that mission is complete.
#pragma once
#include "game/levels/campaign/LocationSO.h"
#include "game/ui/map/levels/LevelMapPoint.h"

class LocationsScreen;

class LocationView : public Component {
    COMPONENT(LocationView, Component)
public:
    Ref<LocationsScreen> OwnerScreen;
    int LocationIndex = -1;
    Ref<SelectableObjectsController> Selector;
    Ref<SceneObject> MissionsRoot;
    int SelectedMissionIndex = -1;  // all mission indexes here are indexes of Selector's Objects

    void Init(Ref<LocationsScreen> ownerScreen, int index);
    void Show();
    void Hide() { Obj().SetActive(false); }

    Ref<LevelMapPoint> GetLevelMapPoint(int index) const;  // none if the object there is no mission
    void SelectMission(int index);
    void ExternalSelectMission(int index);
    bool ExternalTrySelectUncompleteMission() { return TrySelectUncompleteMission(); }
    bool ExternalTrySelectFirstMission();
    bool IsAllMissionsActive() const;

private:
    const LocationSO& Location() const;
    std::string MemoryKey() const { return Location().Key + "_LastSelectedMissionIndex"; }
    void AddPoints(const Ref<MissionSO>&, const std::vector<Ref<SelectableObject>>& all);
    bool TrySelectUncompleteMission();
    void OnSelect(Ref<SelectableObject>);
    void OnDeselect(Ref<SelectableObject>);
};
