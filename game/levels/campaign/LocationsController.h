// Which location the player looks at, and which are open in this run. Each one that he has completed is
// announced once.
#pragma once
#include "game/levels/campaign/LocationSO.h"

class LocationsController : public Component {
    COMPONENT(LocationsController, Component)
public:
    using LocationRef = Ref<LocationSO>;

    Hook<int> SelectEvent;
    Hook<LocationRef, LocationRef> LocationCompleteEvent;  // the completed one and the next
    Hook<> StateUpdateEvent;
    static inline Event<LocationRef, LocationRef, int>
        LocationOpenedEvent;  // the same, and the index of the next

    static int SelectedLocationIndex();  // -1: none yet
    void SelectLocation(int index);
    void SelectLastOpenedLocation();
    void UpdateStates();

    void OnStarted() override;

private:
    bool Announce(const LocationRef& completed, int openedIndex);
};
