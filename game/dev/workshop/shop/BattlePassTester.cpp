#include "game/dev/workshop/shop/BattlePassTester.h"

#include "engine/content/Json.h"
#include "engine/storage/Preferences.h"
#include "game/core/Services.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/dialogs/PopupContainer.h"
#include "game/ui/season/BattlePassRewardsScreen.h"

using namespace BattlePassModule;

DESCRIBE(BattlePassTester) {
    FIELDS(BattlePassConfig, PopupPrefab);
    NEEDS(BattlePassConfig, PopupPrefab);
    METHODS(OpenPopup, ClosePopup, AddPoints, RemovePoints, ResetItems, BuyPass, SellPass);
}

bool FakePurchasesManager::IsPurchased(const std::string& key) const {
    return std::find(_purchases.begin(), _purchases.end(), key) != _purchases.end();
}
void FakePurchasesManager::Buy(const std::string& key) {
    if (!IsPurchased(key)) _purchases.push_back(key);
}

void BattlePassTester::OnStarted() {
    auto saved = FromJson<BattlePassData>(Preferences::GetText(_saveKey));
    ActiveBattlePass =
        std::make_shared<BattlePass>(saved.value_or(BattlePassConfig->DefaultData), BattlePassConfig);
    ActiveBattlePass->ChangedEvent.Add(this, &BattlePassTester::Save);
}
void BattlePassTester::Save() {
    Preferences::SetText(_saveKey, ToJson(ActiveBattlePass->GetData()));
}

void BattlePassTester::OpenPopup() {
    ClosePopup();
    auto container = The<PopupContainer>;
    if (!container) return LogError(*this, "this scene has no place for dialogs");
    _instancedPopup = &PopupPrefab->Instantiate(&container->Obj());
    _instancedPopup->GetComponentInChildren<BattlePassRewardsScreen>(Inactive::Include)
        ->Init(ActiveBattlePass);
    _instancedPopup->GetComponent<Zemko::UISystem::DialogPopup>()->Show();
}
void BattlePassTester::ClosePopup() {
    if (_instancedPopup) World::Destroy(*_instancedPopup);
    _instancedPopup = nullptr;
}

void BattlePassTester::AddPoints() {
    ActiveBattlePass->AddPoints(50);
}
void BattlePassTester::RemovePoints() {
    ActiveBattlePass->AddPoints(-50);
}
void BattlePassTester::ResetItems() {
    ActiveBattlePass->ResetRewards();
    ActiveBattlePass->ResetPoints();
}
void BattlePassTester::BuyPass() {
    _purchasesManager.Buy(ActiveBattlePass->GetData().Key);
    ActiveBattlePass->ForceUpdate();
}
void BattlePassTester::SellPass() {
    _purchasesManager.Remove(ActiveBattlePass->GetData().Key);
    ActiveBattlePass->ForceUpdate();
}
