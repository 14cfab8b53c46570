#include "game/characters/population/PopulationManager.h"

#include "engine/math/Random.h"

namespace BasePopulation {

DESCRIBE(PopulationManager) {}

void PopulationManager::AddPoint(PopulationPoint& point) {
    auto isBefore = [](const PopulationPoint* a, const PopulationPoint* b) { return a->Order > b->Order; };
    PopulationPoints.insert(
        std::upper_bound(PopulationPoints.begin(), PopulationPoints.end(), &point, isBefore), &point);
}
void PopulationManager::RemovePoint(PopulationPoint& point) {
    std::erase(PopulationPoints, &point);
}

Ref<PopulationPoint> PopulationManager::GetPoint(PopulationType type,
                                                 const Ref<PopulationPoint>& exPoint) const {
    std::vector<PopulationPoint*> candidates;
    for (PopulationPoint* point : PopulationPoints) {
        bool isForHim = (int(type) & ~int(point->UserType)) == 0;
        if (!isForHim || !point->IsFree()) continue;
        if (!candidates.empty() && candidates.front()->Order != point->Order) break;
        candidates.push_back(point);
    }
    if (candidates.size() > 1) std::erase(candidates, exPoint.Get());
    return candidates.empty() ? nullptr : Random::Pick(candidates);
}

}  // namespace BasePopulation
