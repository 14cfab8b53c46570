// Whatever a soldier can carry. Every weapon is one.
#pragma once

namespace InventorySystem {

class Item : public Component {
    COMPONENT(Item, Component)
public:
    std::string GUID;

    Event<> AttachedEvent;    // it has a place on a body
    Event<> DeattachedEvent;  // it has none any more

    // Whoever puts it into a place or lets it fall calls these.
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
