// Repairs the campaign's progress when an update changed the campaign: what is new gets its records, what got
// shorter keeps its marks. What is gone stays in the save.
#pragma once

class LocationsDataSO;

struct LocationsMigrator {
    static void Resolve(Ref<LocationsDataSO> locations);
};
