// Marks items as new when the player gets them or when a new location puts them on sale.
#pragma once
#include "game/economy/items/ItemDataSO.h"
#include "game/economy/purchases/IPurchasesManager.h"
#include "game/levels/campaign/LocationSO.h"

class ItemNotificationHandler : public Component {
    COMPONENT(ItemNotificationHandler, Component)
public:
    static std::string PathOf(ItemDataSO&);  // of the item's badge; empty if it has none
    // What a location puts on sale that the player doesn't own yet.
    static std::vector<Ref<ItemDataSO>> NewIn(int locationIndex);

    void OnStarted() override;
    void OnDestroyed() override;

private:
    void OnLocationOpened(Ref<LocationSO> completed, Ref<LocationSO> opened, int openedIndex);
    void OnPurchase(std::string key, Zemko::PurchasesSystem::PurchaseActionTypes);
};
