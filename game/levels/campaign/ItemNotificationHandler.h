// Marks as new whatever the player comes to own, and what a new location puts on sale.
#pragma once
#include "game/economy/items/ItemDataSO.h"
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/levels/campaign/LocationSO.h"

class ItemNotificationHandler : public Component {
    COMPONENT(ItemNotificationHandler, Component)
public:
    static std::string PathOf(ItemDataSO&);  // of its badge; empty for things without one

    void OnStarted() override;
    void OnDestroyed() override;

private:
    void OnLocationOpened(Ref<LocationSO> completed, Ref<LocationSO> opened, int openedIndex);
    void OnPurchase(std::string key, Zemko::PurchasesSystem::PurchaseActionTypes);
};
