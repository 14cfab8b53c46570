// What pages and dialogs may ask of the main menu. They know the menu only through this interface:
//     if (The<IMainMenu>) The<IMainMenu>->ShowEquipment(item);
#pragma once
#include "game/economy/wallet/CurrencyTypes.h"

class ItemDataSO;

class IMainMenu {
public:
    static inline Ref<ItemDataSO> OpensWith;  // the next menu shows this item in its shop; none: the map

    virtual ~IMainMenu() = default;
    virtual void LoadScene(const std::string& name) = 0;
    virtual void SelectRecommendedSideMission() = 0;           // on the map, to earn money
    virtual void ShowEquipment(Ref<ItemDataSO> item) = 0;      // in its shop; none: just the page
    virtual void ShowStore(GamePurchases::CurrencyTypes) = 0;  // scrolled to the offers of this currency
};

// What the menu asks of its pages. Each interface is on the same object as the page's TabContent.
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
