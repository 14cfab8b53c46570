// An offer that other code makes available. The interface shows it.
#pragma once

class IAllowedOffer {
public:
    virtual ~IAllowedOffer() = default;
    virtual void SetAvailable(bool) = 0;
    virtual void Open() = 0;  // when the player asks for it
};
