// An offer that expires; it is on the same object as its OfferController.
#pragma once

class ITimedOffer {
public:
    virtual ~ITimedOffer() = default;
    virtual std::string GetTimeLeft() const = 0;  // as text for the player
};
