#include "game/ui/menu/MenuTopBar.h"

#include "game/app/UserData.h"
#include "game/core/Services.h"
#include "game/economy/energy/EnergySystem.h"
#include "game/economy/owned/UserStats.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LocationsDataSO.h"

using Brimvale::Energy::EnergySystem;
using GamePurchases::CurrencyTypes;
using GamePurchases::CurrencyTypesUtil;
using GamePurchases::TransactionData;
using GamePurchases::WalletManager;

DESCRIBE(MenuTopBar) {
    FIELDS(MenuController, NameView, LevelView, LevelProgressView, MoneyCounter, GoldCounter, EnergyCounter);
    NEEDS(MenuController, NameView, LevelView, LevelProgressView, MoneyCounter, GoldCounter, EnergyCounter);
    METHODS(ShowStoreMoney, ShowStoreGold);
}

void MenuTopBar::OnEnabled() {
    if (!The<UserData>) return;  // the page runs without the game's services
    The<WalletManager>->UpdateEvent.Add(this, &MenuTopBar::OnCurrencyUpdate);
    The<UserStats>->StatsChangedEvent.Add(this, &MenuTopBar::OnExpUpdate);
    The<EnergySystem>->AmountChanged.Add(this, &MenuTopBar::OnEnergyChanged);
    OnCurrencyUpdate({});
}
void MenuTopBar::OnDisabled() {
    if (!The<UserData>) return;
    The<WalletManager>->UpdateEvent.Remove(this, &MenuTopBar::OnCurrencyUpdate);
    The<UserStats>->StatsChangedEvent.Remove(this, &MenuTopBar::OnExpUpdate);
    The<EnergySystem>->AmountChanged.Remove(this, &MenuTopBar::OnEnergyChanged);
}

void MenuTopBar::OnCurrencyUpdate(TransactionData) {
    const WalletManager& wallet = *The<WalletManager>;
    MoneyCounter->SetValue(wallet.GetCount(CurrencyTypesUtil::ToId(CurrencyTypes::Money)), true);
    GoldCounter->SetValue(wallet.GetCount(CurrencyTypesUtil::ToId(CurrencyTypes::Gold)), true);
    OnUpdate();
}
void MenuTopBar::OnEnergyChanged(TransactionData) {
    EnergyCounter->SetValue(The<EnergySystem>->GetCount(), true);
    OnUpdate();
}

void MenuTopBar::OnUpdate() {
    const UserStats& stats = *The<UserStats>;
    NameView->SetText(The<UserData>->Name);
    LevelView->SetText(Format("LEVEL {0}", stats.Level() + 1));
    int size = stats.GetLevelExpSize();
    LevelProgressView->Fill = size > 0 ? float(stats.GetLevelExp()) / float(size) : 1;
}
