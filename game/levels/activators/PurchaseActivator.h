// Tells the scene whether the player owns a certain item, at the start and after each change.
#pragma once
#include "game/economy/purchases/IPurchasesManager.h"

class PurchaseActivator : public Component {
    COMPONENT(PurchaseActivator, Component)
public:
    bool AutoInit = true;  // true: Init runs on creation; false: the scene calls it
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
    virtual void UpdateActivation(bool purchased);  // raises the matching event

private:
    void OnPurchased(std::string key, Zemko::PurchasesSystem::PurchaseActionTypes action);

    bool _inited = false;
};
