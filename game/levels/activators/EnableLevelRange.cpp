#include "game/levels/activators/EnableLevelRange.h"

#include "game/levels/campaign/LocationsService.h"

DESCRIBE(EnableLevelRange) {
    FIELDS(MinLevelIndex, MaxLevelIndex, EnableEvent, DeactiveEvent);
}

void EnableLevelRange::OnCreated() {
    int current = LocationsService::GetGlobalLevelIndex();
    bool inside = current >= MinLevelIndex && current <= MaxLevelIndex;
    if (inside) EnableEvent.Invoke();
    else DeactiveEvent.Invoke();
}
