// The player's name, level and currencies.
#pragma once
#include "game/economy/wallet/TransactionData.h"
#include "game/ui/menu/MainMenuController.h"
#include "game/ui/widgets/progress/Counters.h"

class MenuTopBar : public Component {
    COMPONENT(MenuTopBar, Component)
public:
    Ref<MainMenuController> MenuController;
    Ref<Label> NameView, LevelView;
    Ref<Image> LevelProgressView;
    Ref<ValueCounterView> MoneyCounter, GoldCounter, EnergyCounter;

    void ShowStoreMoney() { MenuController->ShowStore(GamePurchases::CurrencyTypes::Money); }
    void ShowStoreGold() { MenuController->ShowStore(GamePurchases::CurrencyTypes::Gold); }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnCurrencyUpdate(GamePurchases::TransactionData);
    void OnEnergyChanged(GamePurchases::TransactionData);
    void OnExpUpdate() { OnUpdate(); }
    void OnUpdate();
};
