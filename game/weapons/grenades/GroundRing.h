// A flat ring that marks a place on the ground. It is 1 m wide at scale 1.
#pragma once
#include "engine/render/MeshRenderer.h"

class GroundRing : public MeshRenderer {
    COMPONENT(GroundRing, MeshRenderer)
public:
    float Hole = 0.95f;  // the part of its width that is open; 0: a disc

    void OnCreated() override;
};
