// Knows which location the player is looking at and which ones are open in this run. Announces each completed
// location once.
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
