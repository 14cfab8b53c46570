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
