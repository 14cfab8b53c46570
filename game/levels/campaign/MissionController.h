// Knows the mission that is played, from the map into its levels.
#pragma once
#include "game/levels/campaign/MissionSO.h"

class MissionController : public Component {
    COMPONENT(MissionController, Component)
public:
    static inline Ref<MissionSO> Selected;  // none until a mission was chosen
};
