// An offer that ends by itself; it stands beside its OfferController.
#pragma once

class ITimedOffer {
public:
    virtual ~ITimedOffer() = default;
    virtual std::string GetTimeLeft() const = 0;  // as the player reads it
};
