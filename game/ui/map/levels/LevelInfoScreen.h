// Describes the next level of the selected mission: how hard it is with the player's current equipment, and
// what it pays.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/campaign/MissionSO.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/map/levels/DifficultyPointView.h"

class LevelMapPoint;
class MissionPrizeView;
class PlayerEquipment;
class UpgradeOrRiskDialog;

class LevelInfoScreen : public Component {
    COMPONENT(LevelInfoScreen, Component)
public:
    Ref<Zemko::UISystem::UIScreenView> PopupView;
    Ref<LevelDifficultyConfigSO> DifficultyConfig;
    Ref<Label> DifficultyName, RewardView;
    std::vector<Ref<DifficultyPointView>> DifficultyPoints;
    Ref<Label> LevelNameView, LevelNumberView;
    std::string LevelNumberText = "LEVEL {0} OF {1}";  // its place in the mission
    Ref<MissionPrizeView> PrizeView;                   // may be missing
    Ref<Prefab> UpgradeOrRiskAsset;                    // with an UpgradeOrRiskDialog
    Ref<Button> PlayButton;
    Hook<Ref<MissionSO>> PlayMissionEvent;
    Event<Ref<ItemDataSO>> GoToEquipEvent;  // no item: opens just the page

    void Init(Ref<PlayerEquipment> equipment);
    void Show(Ref<LevelMapPoint> point);
    void Hide();
    void Play();

    void OnDestroyed() override { Listen(false); }

private:
    void Listen(bool);
    void UpdateContents();
    void ShowReward();
    LevelDifficultyConfigSO::DifficultyResult RateDifficulty() const;
    void OnDialogLoaded(bool isBuilt, const Ref<Zemko::UISystem::DialogPopup>&);
    void OnDialogReply(int answer);
    void OnUpgradeRequested(Ref<ItemDataSO> item) { GoToEquipEvent.Raise(item); }

    Ref<LevelMapPoint> _selectedLevel;
    Ref<LevelInfoSO> _levelInfo;
    Ref<UpgradeOrRiskDialog> _upgradeOrRiskDialog;
    bool _dialogWait = false;  // the dialog is being built
    Ref<PlayerEquipment> _playerEquipment;
    bool _dataSuibscribed = false;
    LevelDifficultyConfigSO::DifficultyResult _difficultyResult;
};
