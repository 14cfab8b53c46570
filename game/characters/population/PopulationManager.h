// Tells the people of the home base where to go next.
#pragma once
#include "game/characters/population/PopulationPoint.h"
#include "game/core/Services.h"

namespace BasePopulation {

class PopulationManager : public Component {
    COMPONENT(PopulationManager, Component)
public:
    // Any of the free ones with the greatest order that this kind may use; `exPoint` only when it is the
    // last.
    Ref<PopulationPoint> GetPoint(PopulationType, const Ref<PopulationPoint>& exPoint) const;

    static void AddPoint(PopulationPoint&);
    static void RemovePoint(PopulationPoint&);

    void OnCreated() override { The<PopulationManager> = this; }

private:
    static inline std::vector<PopulationPoint*> PopulationPoints;  // the greatest order first
};

}  // namespace BasePopulation
