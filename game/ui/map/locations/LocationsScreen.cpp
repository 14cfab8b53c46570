#include "game/ui/map/locations/LocationsScreen.h"

#include "engine/core/text/Utf8.h"
#include "game/core/Services.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/levels/campaign/MissionController.h"
#include "game/ui/map/locations/LocationToggle.h"
#include "game/ui/menu/IMainMenu.h"
#include "game/ui/tabs/TabContent.h"
#include "game/ui/tabs/TabMenu.h"

DESCRIBE(LocationsScreen) {
    FIELDS(GetController, LevelInfo, LocationToggleTemplate, LocationsSelector, SceneRoot,
           LocationViewsContainer);
    NEEDS(LevelInfo, LocationToggleTemplate, LocationsSelector, LocationViewsContainer);
    METHODS(PlayMission, PlayDefaultMission, ShowTab, SelectRecommendedSideMission, OnLocationToggleSelect);
}

static std::vector<LocationsDataSO::LocationEntry>& Campaign() {
    return LocationsService::GetLocationsData()->Items;
}

// ---- Setup
void LocationsScreen::OnCreated() {
    LevelInfo->PlayMissionEvent.Add(this, &LocationsScreen::PlayMission);
    LevelInfo->GoToEquipEvent.Add(this, &LocationsScreen::OnGoToEquip);
    if (!The<PlayerEquipment>) return;  // without the game's services there is no campaign
    if (!GetController) GetController = Obj().AddComponent<LocationsController>();
    LevelInfo->Init(The<PlayerEquipment>);
    if (!LocationsService::GetLocationsData()) return;
    for (size_t i = 0; i < Campaign().size(); ++i) AddLocation(Campaign()[i], int(i));
}

void LocationsScreen::AddLocation(const LocationEntry& entry, int index) {
    _locationViews.emplace_back();
    if (!entry.Location->AlwaysLocked) {
        SceneObject& view = entry.Location->View->Instantiate(&LocationViewsContainer->Obj());
        _locationViews.back() = view.GetComponent<LocationView>();
        _locationViews.back()->Init(this, index);
    }
    SceneObject& object = LocationToggleTemplate->Instantiate(&LocationsSelector->ContentRoot->Obj());
    auto toggle = object.GetComponent<LevelsMenu::LocationToggle>();
    toggle->DeselectFromOwner();
    toggle->SelectEvent.Add(this,
                            [this, index](const Ref<ScrollSelectorItem>&) { OnLocationToggleSelect(index); });
    toggle->SetLocked(!entry.IsAvailable());
    object.SetActive(true);
    LocationsSelector->AddItem(toggle);
}

// ---- Showing
void LocationsScreen::OnEnabled() {
    if (!GetController || _locationViews.empty()) return;
    GetController->SelectEvent.Add(this, &LocationsScreen::OnLocationSelected);
    GetController->StateUpdateEvent.Add(this, &LocationsScreen::UpdateView);
    UpdateView();
    OnLocationSelected(GetController->SelectedLocationIndex());
}
void LocationsScreen::OnDisabled() {
    if (!GetController) return;
    GetController->SelectEvent.Remove(this, &LocationsScreen::OnLocationSelected);
    GetController->StateUpdateEvent.Remove(this, &LocationsScreen::UpdateView);
}

void LocationsScreen::UpdateView() {
    for (size_t i = 0; i < Campaign().size(); ++i) {
        auto* toggle = Cast<LevelsMenu::LocationToggle>(LocationsSelector->Items[i].Get());
        toggle->SetLocked(!Campaign()[i].IsAvailable());
        toggle->SetInfo(InfoOf(int(i)));
    }
    if (Ref<LocationView> view = SelectedLocationView()) view->Show();
}
std::string LocationsScreen::InfoOf(int index) const {
    const LocationEntry& entry = Campaign()[size_t(index)];
    if (entry.IsAvailable())
        return Format("{0} {1}: {2}%", index + 1, ToUpperUtf8(entry.Location->Name), entry.GetProgressP());
    bool isNext = index > 0 && Campaign()[size_t(index - 1)].IsProgressComplete();
    if (entry.Location->AlwaysLocked && isNext) return "in development";
    return Format("LOCATION {0}", index + 1);
}

Ref<LocationView> LocationsScreen::SelectedLocationView() const {
    int index = GetController->SelectedLocationIndex();
    return index >= 0 && size_t(index) < _locationViews.size() ? _locationViews[size_t(index)] : nullptr;
}

void LocationsScreen::OnLocationToggleSelect(int index) {
    if (GetController->SelectedLocationIndex() != index) GetController->SelectLocation(index);
}
void LocationsScreen::OnLocationSelected(int index) {
    if (index < 0) return;
    LevelInfo->Hide();
    LocationsSelector->SelectItemWithoutNotify(index);
    for (const Ref<LocationView>& view : _locationViews)
        if (view) view->Hide();
    if (Ref<LocationView> view = SelectedLocationView()) view->Show();
}

void LocationsScreen::ShowTab() {
    Obj().GetComponent<Zemko::TabMenu::TabContent>()->ShowTab();
}

// ---- Playing
void LocationsScreen::PlayMission(Ref<MissionSO> mission) {
    Ref<LevelInfoSO> level = LocationsService::GetCurrentLevel(mission);
    if (!level || !The<IMainMenu>) return;
    MissionController::Selected = mission;
    The<IMainMenu>->LoadScene(level->SceneName);
    StartMissionEvent.Raise(mission);
}
void LocationsScreen::PlayDefaultMission() {
    PlayMission(LocationsService::GetDefaultMission());
}
void LocationsScreen::OnGoToEquip(Ref<ItemDataSO> item) {
    if (The<IMainMenu>) The<IMainMenu>->ShowEquipment(item);
}

// ---- The recommended mission for earning money: the side mission with the least progress
bool LocationsScreen::TryGetRecommendedSideMissionIndex(const Ref<LocationView>& view, int& index) {
    index = -1;
    float least = 0;
    for (size_t i = 0; view && view->Selector && i < view->Selector->Objects.size(); ++i) {
        Ref<LevelMapPoint> point = view->GetLevelMapPoint(int(i));
        if (!point || !point->Mission || point->Mission->IsMain) continue;
        if (!LocationsService::IsMissionActive(point->Mission)) continue;
        float progress = LocationsService::GetMissionProgress(point->Mission);
        if (index >= 0 && progress >= least) continue;
        index = int(i);
        least = progress;
    }
    return index >= 0;
}
void LocationsScreen::SelectRecommendedSideMission() {
    Ref<LocationView> view = SelectedLocationView();
    int index = -1;
    if (TryGetRecommendedSideMissionIndex(view, index)) view->SelectMission(index);
}
