#include "game/levels/activators/IfPurchased.h"

#include "game/core/Services.h"
#include "game/economy/purchases/PurchasesManager.h"

using Zemko::PurchasesSystem::PurchasesManager;

DESCRIBE(EnableIfPurchased) {
    FIELDS(Key);
}
DESCRIBE(IfPurchasedItem) {
    FIELDS(Item);
    NEEDS(Item);
}
DESCRIBE(EnableIfPurchasedItem) {
    FIELDS(InverseIsComplete);
}
DESCRIBE(EnableIfNotPurchasedItem) {}
DESCRIBE(Condition_IfNotPurchasedItem) {
    FIELDS(Item);
    NEEDS(Item);
}

void EnableIfPurchasedItem::UpdateActivation(bool purchased) {
    _isComplete = purchased != InverseIsComplete;
    IfPurchasedItem::UpdateActivation(purchased);
}
void EnableIfNotPurchasedItem::UpdateActivation(bool purchased) {
    _isComplete = !purchased;
    IfPurchasedItem::UpdateActivation(!purchased);
    ConditionEvent.Raise(this);
}

bool Condition_IfNotPurchasedItem::IsComplete() const {
    return !The<PurchasesManager>->IsPurchased(Item->Key);
}
