#include "game/levels/campaign/LocationsController.h"

#include "game/core/utility/RuntimeData.h"
#include "game/levels/campaign/LocationsService.h"

DESCRIBE(LocationsController) {
    FIELDS(SelectEvent, LocationCompleteEvent, StateUpdateEvent);
    METHODS(SelectLocation, SelectLastOpenedLocation, UpdateStates);
}

static constexpr const char* kSelected = "SelectedLocationIndex";

int LocationsController::SelectedLocationIndex() {
    return RuntimeData::GetValue(kSelected, -1);
}
void LocationsController::SelectLocation(int index) {
    RuntimeData::UpdateOrAdd(kSelected, index);
    SelectEvent.Invoke(index);
}
void LocationsController::SelectLastOpenedLocation() {
    SelectLocation(LocationsService::GetLastOpenedLocationIndex());
}

void LocationsController::OnStarted() {
    if (SelectedLocationIndex() < 0) SelectLastOpenedLocation();
    else SelectLocation(SelectedLocationIndex());
    UpdateStates();
}

void LocationsController::UpdateStates() {
    Ref<LocationsDataSO> campaign = LocationsService::GetLocationsData();
    bool isNew = false;
    for (size_t i = 1; campaign && i < campaign->Items.size(); ++i) {
        const LocationsDataSO::LocationEntry& before = campaign->Items[i - 1];
        campaign->Items[i].IsUnlockedRuntime =
            before.IsProgressComplete() ||
            (before.IsAvailable() && LocationsService::GetLocationCompletionHandled(before.Location));
        if (before.IsProgressComplete()) isNew |= Announce(before.Location, int(i));
    }
    StateUpdateEvent.Invoke();
    if (isNew) SelectLastOpenedLocation();
}

// A location that isn't available yet is announced once it is.
bool LocationsController::Announce(const LocationRef& completed, int openedIndex) {
    LocationRef opened = LocationsService::GetLocationsData()->Items[size_t(openedIndex)].Location;
    if (!opened || opened->AlwaysLocked || LocationsService::GetLocationCompletionHandled(completed))
        return false;
    LocationsService::SetLocationCompletionHandled(completed, true);
    LogInfo("Completed: {0}, Opened: {1}", completed->Name, opened->Name);
    LocationCompleteEvent.Invoke(completed, opened);
    LocationOpenedEvent.Raise(completed, opened, openedIndex);
    return true;
}
