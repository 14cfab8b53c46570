// Whatever a soldier can carry. Every weapon is one.
#pragma once

namespace InventorySystem {

class Item : public Component {
    COMPONENT(Item, Component)
public:
    std::string GUID;

    Event<> AttachedEvent;    // it was put into a holder
    Event<> DeattachedEvent;  // it was taken out

    // The inventory calls these.
    void Attached() {
        OnAttached();
        AttachedEvent.Raise();
    }
    void Deattached() {
        OnDeattached();
        DeattachedEvent.Raise();
    }

protected:
    virtual void OnAttached() {}
    virtual void OnDeattached() {}
};

}  // namespace InventorySystem

// A child of an item: the point by which it hangs on a body or lies in a hand.
class ItemConnectPoint : public Component {
    COMPONENT(ItemConnectPoint, Component)
};
