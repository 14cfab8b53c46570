// Everything that the campaign and the shops name must exist.
#include "engine/content/text/ContentCheck.h"
#include "game/economy/items/ItemDataSO.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/manager/LevelManager.h"

using Rewards = std::vector<GameRewards::RewardData>;

// A scene exists when its file can be read; the name comes without folder and ending.
static bool IsScene(const std::string& name) {
    return Content::ReadFile("scenes/" + name + ".scene").has_value();
}

// Runs for each asset. The casts give null for other types, so an asset is tested just for what it
// is: a level for its scene, an item for its shop picture.
static void CheckAsset(const std::string& path) {
    Asset* asset = Content::Find(path, Asset::StaticType());
    if (auto* level = Cast<LevelInfoSO>(asset); level && !IsScene(level->SceneName))
        LogError("{0}.asset: there is no scene \"{1}\"", path, level->SceneName);
    auto* item = Cast<ItemDataSO>(asset);
    // Only things active in the shop need a picture, and those that are AlwaysLocked may do
    // without.
    if (item && item->ShopData.IsActive && !item->ShopData.Icon &&
        !Has(item->ShopData.States, ItemShopStateFlags::AlwaysLocked))
        LogError("{0}.asset: the shop has no picture of it", path);
}

// Reads the managers from the world, so the scene must be loaded when this is called. Inactive
// ones are included, as they may be switched on later.
static void CheckScene(const std::string& path) {
    // "scenes/10 Harbour" becomes "10 Harbour", the form in which levels name their scene.
    std::string scene = path.substr(path.rfind('/') + 1);
    for (const Ref<LevelManager>& level : World::FindAll<LevelManager>(Inactive::Include)) {
        if (level->CurrentLevel && level->CurrentLevel->SceneName != scene)
            LogError("{0}.scene: its CurrentLevel is that of \"{1}\"", path, level->CurrentLevel->SceneName);
        if (!IsScene(level->MenuSceneName))
            LogError("{0}.scene: there is no scene \"{1}\"", path, level->MenuSceneName);
    }
}

// The win page has a tile for each thing that was found, with a word and a picture.
static void CheckFinds(const std::string& path) {
    // A module that has no rewards to tell of counts as an empty list.
    for (const Ref<IDynamicRewardModule>& module : World::FindAll<IDynamicRewardModule>(Inactive::Include))
        for (const GameRewards::RewardData& reward : module->TryGetRewards(true).value_or(Rewards{}))
            if (reward.Purpose.empty() || !reward.Icon)
                LogError("{0}.scene: a win has no word or no picture for {1}", path, reward.GetItemKey());
}

// Each rule ties a check to a file ending; scenes get two.
static const ContentRule kAssets(".asset", CheckAsset), kScenes(".scene", CheckScene),
    kFinds(".scene", CheckFinds);
