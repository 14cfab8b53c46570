#include "game/ui/menu/MainMenuController.h"

#include "game/core/entities/SceneSaveManager.h"
#include "game/core/scenes/SceneLoaderController.h"
#include "game/economy/items/ItemDataSO.h"
#include "game/player/camera/main/MainCameraSM.h"

DESCRIBE(MainMenuController) {
    FIELDS(Loader, StartFader, Tabs, LocationsScreen, StoreScreen, EquipmentScreen, StartCamera, MapCamera,
           StartToMapCameraBlendTime, StartEvent, LeaveEvent);
    NEEDS(Loader, StartFader, Tabs, LocationsScreen, StoreScreen, EquipmentScreen, StartCamera, MapCamera);
    METHODS(ShowDefaultScreen, Back, (ShowStore), (ShowStore, CurrencyTypes), (ShowEquipment),
            ShowStartCamera, ShowMapCamera, SetLocationsVisible, SelectRecommendedSideMission);
}

// ---- The start
void MainMenuController::OnStarted() {
    Tabs->Init();
    Tabs->SelectEvent.Add(this, &MainMenuController::OnTabSelect);
    StartFader->ShowForce();
    StartRoutine(Start());
}

Routine MainMenuController::Start() {
    ShowStartCamera();
    co_await NextFrame{};
    Tabs->SelectDefaultTab();
    ShowMapCamera();
    if (Ref<ItemDataSO> thing = std::exchange(OpensWith, nullptr)) ShowEquipment(thing);
    Loader->PrepareLoadEvent.Add(this, &MainMenuController::OnSceneLoaderPrepare);
    StartFader->Hide();
    StartEvent.Invoke();
}

void MainMenuController::OnSceneLoaderPrepare() {
    if (The<SceneSaveManager>) The<SceneSaveManager>->Save();
}

// ---- The scenery behind the pages
void MainMenuController::ShowCamera(const Ref<VirtualCamera>& camera, float blendTime) {
    if (camera) The<MainCameraSM>->SetCamera(camera, MainCameraSM::CameraGroups::Default, blendTime);
}
void MainMenuController::OnTabSelect(int tabIndex) {
    StartRoutine(_showing, ShowLocations(Tabs->GetTabEntry(tabIndex)->Content != EquipmentScreen));
}
// The scenery is hidden only after the camera has turned away, which takes a frame.
Routine MainMenuController::ShowLocations(bool isVisible) {
    if (!isVisible) co_await NextFrame{};
    SetLocationsVisible(isVisible);
}
void MainMenuController::SetLocationsVisible(bool isVisible) {
    const Ref<LocationsSceneRoot>& scenery = LocationsScreen->SceneRoot;
    if (!scenery) return;
    if (isVisible) scenery->Show();
    else scenery->Hide();
}

void MainMenuController::Back() {
    if (Tabs->SelectedIndex() == Tabs->DefaultTabIndex) LeaveEvent.Invoke();
    else Tabs->SelectDefaultTab();
}

// ---- Requests of pages and dialogs
void MainMenuController::LoadScene(const std::string& name) {
    Loader->Load(name);
}
void MainMenuController::SelectRecommendedSideMission() {
    ShowDefaultScreen();
    LocationsScreen->SelectRecommendedSideMission();
}
void MainMenuController::ShowEquipment(Ref<ItemDataSO> item) {
    ShowEquipment();
    auto screen = EquipmentScreen->Obj().GetComponent<IEquipmentScreen>();
    if (item && screen) screen->OpenShopItem(item);
}
void MainMenuController::ShowStore(CurrencyTypes currency) {
    auto screen = StoreScreen->Obj().GetComponent<IStoreScreen>();
    if (screen) screen->ShowTab(currency);
    else ShowStore();
}
