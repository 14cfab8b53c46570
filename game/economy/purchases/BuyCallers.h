// For scenes: what a button, an offer or an event of a level gives the player.
#pragma once
#include "game/economy/items/ItemDataSO.h"

class BuyCaller : public Component {
    COMPONENT(BuyCaller, Component)
public:
    std::string Key;  // of a purchase or an item
    std::string Placement = "buy_caller";
    Hook<> BuyEvent;

    virtual void Buy();
    virtual void Buy(int count);
    void DeleteBuy();
};

class BuyItemCaller : public Component {
    COMPONENT(BuyItemCaller, Component)
public:
    Ref<ItemDataSO> Item;
    bool SetBuy = true, SetUnlock = false, SetUnhide = false;
    Hook<> BuyEvent;

    void Buy();
    void Buy(int count);
    void Unlock(bool value);
    void Hide(bool value);
    void DeleteBuy();

private:
    void UnlockAndUnhide();
};

class CurrencyRewardComponent : public Component {
    COMPONENT(CurrencyRewardComponent, Component)
public:
    struct Item {
        GamePurchases::CurrencyTypes CurrencyType = GamePurchases::CurrencyTypes::Money;
        int Count = 0;
    };
    std::string Placement;
    std::vector<Item> Items;

    void Earn();
};
RECORD(CurrencyRewardComponent::Item, CurrencyType, Count)
