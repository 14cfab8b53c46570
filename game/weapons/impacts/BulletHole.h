// A hole in a surface with its chipped rim, as wide as the object's scale says. Its z axis points away from
// the surface; the tint colours the rim.
#pragma once
#include "engine/render/MeshRenderer.h"

class BulletHole : public MeshRenderer {
    COMPONENT(BulletHole, MeshRenderer)
public:
    void OnCreated() override;
};
