/*
 * Gathers the points of one location's missions, decides which one to select, and passes the
 * selection on to the owner's level screen. Init has to run first: it sets the owner and the
 * index, collects the points in the order of the location's missions, and hides the view. Show
 * refreshes the points, then returns to the remembered one or moves on to an open mission that is
 * not complete. Selections come back through OnSelect, which remembers them.
 */
#include "game/ui/map/locations/LocationView.h"

#include "game/core/utility/RuntimeData.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/ui/map/levels/LevelInfoScreen.h"
#include "game/ui/map/levels/LevelMapAnchor.h"
#include "game/ui/map/locations/LocationsSceneRoot.h"
#include "game/ui/map/locations/LocationsScreen.h"

DESCRIBE(LocationView) {
    FIELDS(Selector, MissionsRoot);
    NEEDS(Selector, MissionsRoot);
}

// Needs a valid LocationIndex, which Init sets before it first calls this.
const LocationSO& LocationView::Location() const {
    return *LocationsService::GetLocationsData()->Items[size_t(LocationIndex)].Location;
}

// ---- Points
void LocationView::Init(Ref<LocationsScreen> ownerScreen, int index) {
    OwnerScreen = ownerScreen;
    LocationIndex = index;
    Selector->SelectEvent.Add(this, &LocationView::OnSelect);
    Selector->DeselectEvent.Add(this, &LocationView::OnDeselect);
    // Inactive objects are included, so that points hidden in the scene are found too.
    auto points = MissionsRoot->GetComponentsInChildren<SelectableObject>(Inactive::Include);
    if (Location().Missions.empty()) LogError(*this, Location().Name + " has no missions");
    for (size_t i = 0; i < Location().Missions.size(); ++i) {
        const Ref<MissionSO>& mission = Location().Missions[i].Mission;
        if (mission) AddPoints(mission, points);
        else LogError(*this, Format("Mission {0} in {1} is null", i, Location().Key));
    }
    Selector->Init();
    Hide();
}

void LocationView::AddPoints(const Ref<MissionSO>& mission, const std::vector<Ref<SelectableObject>>& all) {
    const Ref<LocationsSceneRoot>& scenery = OwnerScreen->SceneRoot;
    // The scenery is optional: without it, or without a place for the mission's key, the points
    // are still added, just not tied to a place.
    SceneObject* place = scenery ? scenery->Target->FindBelow(mission->Key) : nullptr;
    auto anchor = place ? place->GetComponent<LevelMapAnchor>() : nullptr;
    // Tells the first match from later ones, and a mission without a match from the rest. With 3
    // objects before, the first match finds the size still at 3; if it is 3 after the loop, an
    // error is logged.
    size_t before = Selector->Objects.size();
    for (const Ref<SelectableObject>& object : all) {
        auto* point = Cast<LevelMapPoint>(object.Get());
        if (!point || point->Mission != mission) continue;
        point->Init();
        bool isFirst = Selector->Objects.size() == before;
        Selector->Objects.push_back(point);
        if (!anchor) continue;
        // The first point gets the place's look and click; further points of the same mission only
        // follow the place.
        if (isFirst) anchor->Init(point);
        else point->Obj().GetComponent<RectTransformFollow>()->SetWorldTarget(place);
    }
    if (Selector->Objects.size() == before)
        LogError(*this, Format("Not found view for {0} from {1}", mission->Key, Location().Key));
}

// An index outside the list gives an empty reference, so callers need not check the range.
Ref<LevelMapPoint> LocationView::GetLevelMapPoint(int index) const {
    if (index < 0 || size_t(index) >= Selector->Objects.size()) return {};
    return Cast<LevelMapPoint>(Selector->Objects[size_t(index)].Get());
}
static bool IsOpen(const Ref<LevelMapPoint>& point) {
    return point && point->Mission && LocationsService::IsMissionActive(point->Mission);
}
bool LocationView::IsAllMissionsActive() const {
    // Also true for a location without points.
    return std::all_of(Selector->Objects.begin(), Selector->Objects.end(),
                       [](const auto& object) { return IsOpen(Cast<LevelMapPoint>(object.Get())); });
}

// ---- Showing
void LocationView::Show() {
    Obj().SetActive(true);
    // Missions may have been opened or won since the last time, so the points are refreshed before
    // one is chosen.
    for (size_t i = 0; i < Selector->Objects.size(); ++i)
        if (Ref<LevelMapPoint> point = GetLevelMapPoint(int(i))) point->Init();
    int remembered = RuntimeData::GetValue(MemoryKey(), -1);
    Selector->DeselectsAll();
    if (remembered < 0 || size_t(remembered) >= Selector->Objects.size()) {
        if (!TrySelectUncompleteMission())
            ExternalTrySelectFirstMission();  // all missions are won, but can be replayed
        return;
    }
    Ref<LevelMapPoint> point = GetLevelMapPoint(remembered);
    if (!point) return;
    // An open, uncompleted mission is kept. If points 0 and 1 are complete, 1 is remembered and 2
    // is open, 2 is selected; with no such mission left, it is 1 again.
    bool goesOn = IsOpen(point) && !LocationsService::IsMissionComplete(point->Mission);
    if (goesOn || !TrySelectUncompleteMission()) SelectMission(remembered);
}

// ---- Selecting
void LocationView::SelectMission(int index) {
    SelectedMissionIndex = index;
    // The index must be in range here; ExternalSelectMission checks it for callers from outside.
    Selector->Objects[size_t(index)]->Select();
}
void LocationView::ExternalSelectMission(int index) {
    if (index >= 0 && size_t(index) < Selector->Objects.size()) SelectMission(index);
}
bool LocationView::TrySelectUncompleteMission() {
    for (size_t i = 0; i < Selector->Objects.size(); ++i) {
        Ref<LevelMapPoint> point = GetLevelMapPoint(int(i));
        if (!IsOpen(point) || LocationsService::IsMissionComplete(point->Mission)) continue;
        SelectMission(int(i));
        return true;
    }
    return false;
}
bool LocationView::ExternalTrySelectFirstMission() {
    // An empty list ends here as well, because the point is then empty.
    if (!IsOpen(GetLevelMapPoint(0))) return false;
    SelectMission(0);
    return true;
}

void LocationView::OnSelect(Ref<SelectableObject> object) {
    SelectedMissionIndex = Selector->IndexOf(object);
    // The position is remembered and not the mission, so it is good only while the points keep
    // their order.
    RuntimeData::UpdateOrAdd(MemoryKey(), SelectedMissionIndex);
    if (auto* point = Cast<LevelMapPoint>(object.Get())) OwnerScreen->LevelInfo->Show(point);
}
void LocationView::OnDeselect(Ref<SelectableObject>) {
    // Hiding also stops the screen from following equipment changes.
    OwnerScreen->LevelInfo->Hide();
}
