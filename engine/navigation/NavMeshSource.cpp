/*
 * On start, hands Navigation the chosen layers as one bit mask, the mesh settings and the object's
 * position; an empty list selects all layers.
 */
#include "engine/navigation/NavMeshSource.h"

#include "engine/navigation/Navigation.h"
#include "engine/physics/Layers.h"

namespace eng {

DESCRIBE(NavMeshSource) {
    FIELDS(Layers, Radius, Height, Step, Slope, Cell, Reach);
    ORDER(-1000);  // before anybody walks
}

void NavMeshSource::OnStarted() {
    uint32_t layers = Layers.empty() ? kAllLayers : LayerBits(Layers);
    Navigation::BuildBeside(layers, {Radius, Height, Step, Slope, Cell, Reach, Obj().Position()});
}

}  // namespace eng
