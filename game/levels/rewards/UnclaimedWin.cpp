#include "game/levels/rewards/UnclaimedWin.h"

#include "engine/content/Json.h"
#include "engine/storage/Preferences.h"
#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/levels/campaign/MissionController.h"
#include "game/levels/manager/LevelManager.h"

using GameRewards::RewardData;

namespace {

constexpr const char* kKey = "unclaimed_win";

struct KeptWin {
    std::string MissionKey;
    std::vector<RewardData> Rewards;
};
RECORD(KeptWin, MissionKey, Rewards)

Ref<MissionSO> FindMission(const std::string& key) {
    for (const Ref<MissionSO>& mission : LocationsService::GetLocationsData()->AllMissions())
        if (mission->Key == key) return mission;
    return {};
}

}  // namespace

void UnclaimedWin::Keep(std::vector<RewardData> rewards) {
    if (!MissionController::Selected) return;
    for (RewardData& reward : rewards) {  // only texts and numbers are saved
        reward.ItemKey = reward.GetItemKey();
        reward.ItemRef = nullptr;
        reward.Icon = nullptr;
    }
    KeptWin win{MissionController::Selected->Key, std::move(rewards)};
    Preferences::SetText(kKey, ToJson(win, JsonStyle::Compact));
    Preferences::Flush();
}

void UnclaimedWin::Forget() {
    Preferences::Delete(kKey);
    Preferences::Flush();
}

void UnclaimedWin::ClaimFromLastRun() {
    if (!Preferences::Has(kKey)) return;
    auto win = FromJson<KeptWin>(Preferences::GetText(kKey));
    Forget();
    Ref<MissionSO> mission = win ? FindMission(win->MissionKey) : nullptr;
    if (!mission) return;
    for (const RewardData& reward : win->Rewards)
        GameRewards::RewardDataApplyer::ApplyReward(reward, "win_screen");
    LevelManager::ApplyCompleteLevel(mission);
}
