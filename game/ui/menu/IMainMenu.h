// What pages and dialogs of the main menu may ask of it. Nobody else knows the menu:
//     if (The<IMainMenu>) The<IMainMenu>->ShowEquipment(item);
#pragma once
#include "game/economy/wallet/CurrencyTypes.h"

class ItemDataSO;

class IMainMenu {
public:
    static inline Ref<ItemDataSO> OpensWith;  // the next menu, at this thing in the shops; none: with the map

    virtual ~IMainMenu() = default;
    virtual void LoadScene(const std::string& name) = 0;
    virtual void SelectRecommendedSideMission() = 0;           // on the map: where money is to be won
    virtual void ShowEquipment(Ref<ItemDataSO> item) = 0;      // at this thing; none: only its page
    virtual void ShowStore(GamePurchases::CurrencyTypes) = 0;  // at what sells this currency
};

// What the menu asks of its pages. Each stands beside its page's TabContent.
class IEquipmentScreen {
public:
    virtual ~IEquipmentScreen() = default;
    virtual void OpenShopItem(Ref<ItemDataSO> item) = 0;
};
class IStoreScreen {
public:
    virtual ~IStoreScreen() = default;
    virtual void ShowTab(GamePurchases::CurrencyTypes) = 0;
};
