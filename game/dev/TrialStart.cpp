/*
 * Waits until the loader exists and the services are ready, then tells the loader once which scene
 * to open. For a level it also selects the mission and hands out the recommended gear, upgraded
 * until it suffices. A page from Show is put up later by a routine of its own, after the loader
 * has gone. Check can be called beforehand to find wrong names early.
 */
#include "game/dev/TrialStart.h"

#include "game/app/AppLoader.h"
#include "game/app/AppRoot.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/levels/campaign/MissionController.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/dialogs/PopupContainer.h"

using Zemko::AppBootSystem::AppLoader;
using Zemko::AppBootSystem::AppRoot;

DESCRIBE(TrialStart) {
    FIELDS(Level, Show);
}

// Takes an exact name first, then a beginning that is followed by a space: "10" finds "10
// Harbour", and "1" doesn't.
std::string TrialStart::FindScene(const std::string& name) {
    if (Content::HasFile("scenes/" + name + ".scene")) return name;
    const std::string begin = "scenes/", end = ".scene";
    for (const std::string& file : Content::Files())
        if (file.starts_with(begin + name + " ") && file.ends_with(end))
            return file.substr(begin.size(), file.size() - begin.size() - end.size());
    throw std::runtime_error(Format("there is no level \"{0}\"", name));
}

void TrialStart::Check(const std::string& level, const std::string& show) {
    if (!show.empty() && !Content::HasFile(show + ".prefab"))
        throw std::runtime_error(Format("there is no template \"{0}\"", show));
    if (!level.empty()) FindScene(level);
}

// ---- The level
template <class F>
static void ForEachLevel(F visit) {
    // Numbers run on through the missions from 1: after a mission with 3 levels, the next one
    // begins with 4.
    int number = 0;
    for (const Ref<MissionSO>& mission : LocationsService::GetLocationsData()->AllMissions())
        for (const Ref<LevelInfoSO>& level : mission->Levels) visit(++number, mission, level);
}

// Besides finding the level, this makes its mission the selected one and sets the global index.
// The first match wins; the visit can't be broken off, so later levels are passed over.
Ref<LevelInfoSO> TrialStart::FindLevel(const std::string& name) {
    Ref<LevelInfoSO> found;
    ForEachLevel([&](int number, const Ref<MissionSO>& mission, const Ref<LevelInfoSO>& level) {
        bool isNamed = level->SceneName == name || level->SceneName.starts_with(name + " ");
        if (found || !isNamed) return;
        found = level;
        MissionController::Selected = mission;
        LocationsService::SetGlobalLevelIndex(number);
    });
    return found;
}

// Upgrades in rounds, so the things rise evenly: with two weapons, both reach level 1 before
// either gets level 2. The goal is tested before each single upgrade, and after 8 rounds it ends
// even if the goal wasn't reached.
static void Raise(const std::vector<Ref<ItemDataSO>>& things, const std::function<bool()>& isEnough) {
    constexpr int kMostSteps = 8;
    for (int step = 0; step < kMostSteps; ++step)
        for (const Ref<ItemDataSO>& thing : things) {
            if (isEnough()) return;
            if (thing->Upgrades.IsUpgradeable() && thing->Upgrades.CanNextUpgrade(*thing))
                thing->Upgrades.SetUpgradeLevel(*thing, step + 1);
        }
}

// Things are bought and put on before they are raised, because both goals are read from what the
// player wears.
void TrialStart::GiveGear(const LevelInfoSO& level) {
    PlayerEquipment& equipment = *The<PlayerEquipment>;
    std::vector<Ref<ItemDataSO>> weapons, outfits;
    for (const Ref<WeaponDataSO>& weapon : level.UpgradeRecommendation.Weapons) {
        The<ItemAvailabilityService>->Buy(*weapon);
        equipment.SetItemToSlot(weapon->Key, weapon->AllowedSlot);
        weapons.push_back(weapon);
    }
    for (const Ref<OutfitDataSO>& outfit : level.UpgradeRecommendation.Outfits) {
        The<ItemAvailabilityService>->Buy(*outfit);
        equipment.SetOutfit(outfit->Key, outfit->OutfitType);
        outfits.push_back(outfit);
    }
    Raise(weapons, [&] {
        // Each damage counts by its share in the level: 1000 at 0.7 and 500 at 0.3 make 850,
        // enough for enemies with 800 health together.
        float damage = float(equipment.GetMainTotalDamage()) * level.MainLevelRealization +
                       float(equipment.GetSpecialTotalDamage()) * level.SpecialLevelRealization;
        return damage >= float(level.TotalEnemyHealth);
    });
    Raise(outfits, [&] { return equipment.GetTotalPlayerHealth() >= level.RecommendHealth; });
}

// ---- One page
Routine TrialStart::ShowPage() {
    using namespace Zemko::UISystem;
    // The page becomes a child of the popup container, so that must exist, and the loader must be
    // gone.
    co_await Until{[] { return The<PopupContainer> && !The<AppLoader>; }};
    Ref<Prefab> page = Content::Find<Prefab>(Show);
    SceneObject& shown = page->Instantiate(&The<PopupContainer>->Obj());
    // A template without a DialogPopup needs no more than to be instantiated.
    if (auto dialog = shown.GetComponent<DialogPopup>()) dialog->Show();
}

void TrialStart::OnFrame() {
    auto loader = The<AppLoader>;
    if (_isDone || !loader || !AppRoot::Ready()) return;
    // Set before the work, so that it isn't done again in the next frame, even if a name below
    // throws.
    _isDone = true;
    if (!Show.empty()) StartRoutine(ShowPage());
    loader->TestScene = "MainMenu";
    if (Level.empty()) return;
    Ref<LevelInfoSO> level = FindLevel(Level);
    if (level) GiveGear(*level);
    // A scene that belongs to no mission gets no gear and is looked up by its file.
    loader->TestScene = level ? level->SceneName : FindScene(Level);
}
