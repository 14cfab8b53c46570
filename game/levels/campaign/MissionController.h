// Remembers the selected mission on the way from the map into its levels.
#pragma once
#include "game/levels/campaign/MissionSO.h"

class MissionController : public Component {
    COMPONENT(MissionController, Component)
public:
    static inline Ref<MissionSO> Selected;  // null until a mission has been chosen
};
