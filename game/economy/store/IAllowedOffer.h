// An offer that somebody else allows. The interface shows it.
#pragma once

class IAllowedOffer {
public:
    virtual ~IAllowedOffer() = default;
    virtual void SetAvailable(bool) = 0;
    virtual void Open() = 0;  // the player asks for it
};
