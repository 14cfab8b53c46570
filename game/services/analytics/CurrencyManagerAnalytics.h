// Reports money and gold to the analytics services. It is bound to the wallet's update event.
#pragma once
#include "game/economy/wallet/TransactionData.h"

class CurrencyManagerAnalytics : public Component {
    COMPONENT(CurrencyManagerAnalytics, Component)
public:
    void OnTransaction(GamePurchases::TransactionData transaction);
};
