#include "game/core/Layers.h"

#include "engine/physics/Physics.h"

void Layers::LetLie(SceneObject& object, int layer) {
    for (int standing : {Actors, Player}) Physics::SetLayersCollide(layer, standing, false);
    object.Layer = layer;
}
