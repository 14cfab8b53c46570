// Repairs the campaign's progress when an update changed the campaign: new parts get records, shortened parts
// keep their marks, and records of removed parts stay in the save.
#pragma once

class LocationsDataSO;

struct LocationsMigrator {
    static void Resolve(Ref<LocationsDataSO> locations);
};
