// For scenes: money for the player.
#pragma once
#include "game/economy/wallet/CurrencyTypes.h"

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
