// Runs the main menu: its tab bar, its cameras, and the start of a level.
#pragma once
#include "engine/render/camera/VirtualCamera.h"
#include "game/core/Services.h"
#include "game/core/components/CanvasGroupFader.h"
#include "game/ui/map/locations/LocationsScreen.h"
#include "game/ui/menu/IMainMenu.h"
#include "game/ui/tabs/TabContent.h"
#include "game/ui/tabs/TabMenu.h"

class SceneLoaderController;

class MainMenuController : public Component, public IMainMenu {
    COMPONENT(MainMenuController, Component)
public:
    using CurrencyTypes = GamePurchases::CurrencyTypes;
    using TabContent = Zemko::TabMenu::TabContent;

    Ref<SceneLoaderController> Loader;
    Ref<CanvasGroupFader> StartFader;  // covers the screen until the first page is ready
    Ref<Zemko::TabMenu::TabMenu> Tabs;
    Ref<::LocationsScreen> LocationsScreen;
    Ref<TabContent> StoreScreen, EquipmentScreen;
    Ref<VirtualCamera> StartCamera, MapCamera;
    float StartToMapCameraBlendTime = 0.65f;  // seconds
    Hook<> StartEvent;
    Hook<> LeaveEvent;  // "back" was pressed on the default page

    void ShowDefaultScreen() { LocationsScreen->ShowTab(); }
    void ShowStore() { StoreScreen->ShowTab(); }
    void ShowEquipment() { EquipmentScreen->ShowTab(); }
    void Back();  // returns to the default page, or leaves from there
    void ShowStartCamera() { ShowCamera(StartCamera, 0); }
    void ShowMapCamera() { ShowCamera(MapCamera, StartToMapCameraBlendTime); }
    void SetLocationsVisible(bool isVisible);

    void LoadScene(const std::string& name) override;
    void SelectRecommendedSideMission() override;
    void ShowEquipment(Ref<ItemDataSO> item) override;
    void ShowStore(CurrencyTypes) override;

    void OnCreated() override { The<IMainMenu> = The<MainMenuController> = this; }
    void OnStarted() override;

private:
    Routine Start();
    void ShowCamera(const Ref<VirtualCamera>&, float blendTime);
    void OnTabSelect(int tabIndex);
    Routine ShowLocations(bool isVisible);
    void OnSceneLoaderPrepare();

    RoutineHandle _showing;
};
