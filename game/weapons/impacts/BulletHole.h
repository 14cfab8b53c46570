// A hole in a surface with its chipped rim, as wide as the object's scale says. It looks along z, away from
// the surface; the tint is the rim's.
#pragma once
#include "engine/render/MeshRenderer.h"

class BulletHole : public MeshRenderer {
    COMPONENT(BulletHole, MeshRenderer)
public:
    void OnCreated() override;
};
