// Tells the people of the home base where to go next.
#pragma once
#include "game/characters/population/PopulationPoint.h"
#include "game/core/Services.h"

namespace BasePopulation {

class PopulationManager : public Component {
    COMPONENT(PopulationManager, Component)
public:
    // A random one of the free points that this type may use and that have the highest order. `exPoint` is
    // chosen only when there is no other.
    Ref<PopulationPoint> GetPoint(PopulationType, const Ref<PopulationPoint>& exPoint) const;

    static void AddPoint(PopulationPoint&);
    static void RemovePoint(PopulationPoint&);

    void OnCreated() override { The<PopulationManager> = this; }

private:
    static inline std::vector<PopulationPoint*> PopulationPoints;  // the highest order first
};

}  // namespace BasePopulation
