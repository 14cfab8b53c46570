// Follows whether the player owns one thing: tells it at the start and after each change.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"

class PurchaseActivator : public Component {
    COMPONENT(PurchaseActivator, Component)
public:
    bool AutoInit = true;  // when created; else by a call
    Hook<> ActivateEvent, DeactivateEvent;
    Hook<bool> PurchacedEvent;  // after a change: whether it is owned now

    void Init();
    void Buy();
    void DeleteBuy();

    void OnCreated() override {
        if (AutoInit) Init();
    }
    void OnDestroyed() override;

protected:
    virtual std::string GetKey() const = 0;
    virtual void UpdateActivation(bool purchased);  // calls the event that fits

private:
    void OnPurchased(std::string key, Zemko::PurchasesSystem::PurchaseActionTypes action);

    bool _inited = false;
};
