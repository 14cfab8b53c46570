#include "game/ui/menu/MenuTopBar.h"

#include "game/app/AppContext.h"
#include "game/app/UserData.h"
#include "game/economy/energy/EnergySystem.h"
#include "game/economy/owned/UserStats.h"
#include "game/economy/wallet/WalletManager.h"

using GamePurchases::CurrencyTypes;
using GamePurchases::CurrencyTypesUtil;
using GamePurchases::TransactionData;

DESCRIBE(MenuTopBar) {
    FIELDS(MenuController, NameView, LevelView, LevelProgressView, MoneyCounter, GoldCounter, EnergyCounter);
    METHODS(ShowStoreMoney, ShowStoreGold);
}

void MenuTopBar::OnEnabled() {
    if (!AppContext::Instance) return;  // the page alone
    const UserData& user = *AppContext::Instance->UserDataModule;
    user.Wallet->UpdateEvent.Add(this, &MenuTopBar::OnCurrencyUpdate);
    user.Stats->StatsChangedEvent.Add(this, &MenuTopBar::OnExpUpdate);
    user.Energy->AmountChanged.Add(this, &MenuTopBar::OnEnergyChanged);
    OnCurrencyUpdate({});
}
void MenuTopBar::OnDisabled() {
    if (!AppContext::Instance) return;
    const UserData& user = *AppContext::Instance->UserDataModule;
    user.Wallet->UpdateEvent.Remove(this, &MenuTopBar::OnCurrencyUpdate);
    user.Stats->StatsChangedEvent.Remove(this, &MenuTopBar::OnExpUpdate);
    user.Energy->AmountChanged.Remove(this, &MenuTopBar::OnEnergyChanged);
}

void MenuTopBar::OnCurrencyUpdate(TransactionData) {
    const GamePurchases::WalletManager& wallet = *AppContext::Instance->UserDataModule->Wallet;
    MoneyCounter->SetValue(wallet.GetCount(CurrencyTypesUtil::ToId(CurrencyTypes::Money)), true);
    GoldCounter->SetValue(wallet.GetCount(CurrencyTypesUtil::ToId(CurrencyTypes::Gold)), true);
    OnUpdate();
}
void MenuTopBar::OnEnergyChanged(TransactionData) {
    EnergyCounter->SetValue(AppContext::Instance->UserDataModule->Energy->GetCount(), true);
    OnUpdate();
}

void MenuTopBar::OnUpdate() {
    const UserData& user = *AppContext::Instance->UserDataModule;
    const UserStats& stats = *user.Stats;
    NameView->SetText(user.Name);
    LevelView->SetText(Format("LEVEL {0}", stats.Level() + 1));
    int size = stats.GetLevelExpSize();
    LevelProgressView->Fill = size > 0 ? float(stats.GetLevelExp()) / float(size) : 1;
}
