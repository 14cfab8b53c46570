/*
 * Shows the level that comes next in the selected mission and starts the mission on request. Show
 * takes the mission from a map point, and UpdateContents derives the texts and the difficulty from
 * it, again whenever the equipment changes while the screen listens. Play uses the difficulty
 * stored there: below the risk threshold the mission starts at once, otherwise a dialog is built
 * asynchronously and its answer decides. Init has to come before Show, or the difficulty is not
 * rated and equipment changes are not followed.
 */
#include "game/ui/map/levels/LevelInfoScreen.h"

#include "game/app/config/GameConfig.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/wallet/CurrencyTypes.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/map/MissionPrizeView.h"
#include "game/ui/map/levels/LevelMapPoint.h"
#include "game/ui/map/levels/UpgradeOrRiskDialog.h"

using Zemko::UISystem::DialogPopup;

DESCRIBE(LevelInfoScreen) {
    FIELDS(PopupView, DifficultyConfig, DifficultyName, DifficultyPoints, RewardView, LevelNameView,
           LevelNumberView, LevelNumberText, PrizeView, UpgradeOrRiskAsset, PlayButton, PlayMissionEvent);
    NEEDS(PopupView, DifficultyConfig, DifficultyName, RewardView, LevelNameView, LevelNumberView,
          UpgradeOrRiskAsset, PlayButton);
    METHODS(Play, Hide);
}

void LevelInfoScreen::Init(Ref<PlayerEquipment> equipment) {
    _playerEquipment = equipment;
}

// ---- Showing
void LevelInfoScreen::Show(Ref<LevelMapPoint> point) {
    if (!LocationsService::IsMissionActive(point->Mission)) return;
    _selectedLevel = point;
    _levelInfo = LocationsService::GetCurrentLevel(point->Mission);
    UpdateContents();
    PopupView->Show();
    Listen(true);
}
void LevelInfoScreen::Hide() {
    PopupView->Hide(true);
    Listen(false);
}
void LevelInfoScreen::Listen(bool listens) {
    // The exchange stores the new state and compares it with the old one, so a repeated Show or
    // Hide doesn't subscribe or unsubscribe twice. Without equipment the flag stays untouched.
    if (!_playerEquipment || std::exchange(_dataSuibscribed, listens) == listens) return;
    if (listens) _playerEquipment->EquipChangedEvent.Add(this, &LevelInfoScreen::UpdateContents);
    else _playerEquipment->EquipChangedEvent.Remove(this, &LevelInfoScreen::UpdateContents);
}

void LevelInfoScreen::UpdateContents() {
    _difficultyResult = RateDifficulty();
    ShowDifficulty(*DifficultyConfig, _difficultyResult.DifficultyIndex, *DifficultyName, DifficultyPoints);
    ShowReward();
    if (_levelInfo) LevelNameView->SetText(_levelInfo->Name);
    const Ref<MissionSO>& mission = _selectedLevel->Mission;
    // The index counts from 0: index 2 in a mission of 5 levels gives "LEVEL 3 OF 5".
    LevelNumberView->SetText(
        Format(LevelNumberText, LocationsService::GetMissionLevelIndex(mission) + 1, mission->LevelCount()));
    if (PrizeView) PrizeView->Show(*mission);
    PlayButton->Obj().SetActive(true);
}

LevelDifficultyConfigSO::DifficultyResult LevelInfoScreen::RateDifficulty() const {
    if (!_levelInfo || !_playerEquipment) return {};
    return GearAdvice::Rate(*DifficultyConfig, *_levelInfo, *_playerEquipment);
}

void LevelInfoScreen::ShowReward() {
    // Cleared first, so that a level that pays no money doesn't show the pay of the one before.
    RewardView->SetText("");
    if (!_levelInfo) return;
    for (const GameRewards::RewardItem& item : _levelInfo->GetRewardItems()) {
        if (item.GetReferenceReward().CurrencyType != GamePurchases::CurrencyTypes::Money) continue;
        return RewardView->SetText("$" + GameConfig::FormatNumber(item.Count));
    }
}

// ---- Playing
void LevelInfoScreen::Play() {
    if (!_selectedLevel || _dialogWait || _upgradeOrRiskDialog) return;  // a dialog may still be closing
    // If DifficultyRisk is 2, difficulties 0 and 1 start at once, and 2 already brings up the
    // dialog.
    if (_difficultyResult.DifficultyIndex < DifficultyConfig->DifficultyRisk)
        return PlayMissionEvent.Invoke(_selectedLevel->Mission);
    _dialogWait = true;
    // The callbacks may run after the screen has gone, so both test this reference before they use
    // it.
    Ref<LevelInfoScreen> self = this;
    auto onReply = [self](int answer) {
        if (self) self->OnDialogReply(answer);
    };
    auto onLoaded = [self](bool isBuilt, const Ref<DialogPopup>& popup) {
        if (self) self->OnDialogLoaded(isBuilt, popup);
    };
    Zemko::UISystem::DialogPopupBuilder::TryBuildAsync(UpgradeOrRiskAsset, onReply, onLoaded);
}

void LevelInfoScreen::OnDialogLoaded(bool isBuilt, const Ref<DialogPopup>& popup) {
    // Reset before the result is checked, so that Play works again after a failed build.
    _dialogWait = false;
    if (!isBuilt) return;
    _upgradeOrRiskDialog = popup->Obj().GetComponent<UpgradeOrRiskDialog>();
    _upgradeOrRiskDialog->UpgradeRequested.Add(this, &LevelInfoScreen::OnUpgradeRequested);
    _upgradeOrRiskDialog->SetData({DifficultyConfig, _difficultyResult, _levelInfo, _playerEquipment,
                                   _levelInfo->UpgradeRecommendation});
    popup->Show();
}
void LevelInfoScreen::OnDialogReply(int answer) {
    // Only the risk answer starts the mission; a wish to upgrade arrives separately, through
    // UpgradeRequested.
    if (answer == UpgradeOrRiskDialog::kRisk) PlayMissionEvent.Invoke(_selectedLevel->Mission);
}
