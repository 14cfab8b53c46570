// Anything that a soldier can carry. Every weapon is an item.
#pragma once

namespace InventorySystem {

class Item : public Component {
    COMPONENT(Item, Component)
public:
    std::string GUID;

    Event<> AttachedEvent;    // the item was attached to a body
    Event<> DeattachedEvent;  // the item was taken off the body

    // Called by the code that attaches the item to a body or drops it.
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

// A child of an item: the point at which a body or a hand holds the item.
class ItemConnectPoint : public Component {
    COMPONENT(ItemConnectPoint, Component)
};
