// Round soft spots in the world that face the camera: what particles are made of. Code moves them.
#pragma once
#include "engine/render/Drawable.h"

namespace eng {

class BillboardRenderer : public Drawable {
    COMPONENT(BillboardRenderer, Drawable)
public:
    std::vector<Billboard> Items;

    void Draw(Frame&) override;
};

}  // namespace eng
