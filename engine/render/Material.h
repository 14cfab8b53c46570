// How a surface looks beyond the colours of its mesh.
#pragma once
#include "engine/content/Content.h"
#include "engine/math/Colour.h"

namespace eng {

class Material : public Asset {
    ASSET(Material, Asset)
public:
    Colour Tint{1, 1, 1, 1};  // multiplies the mesh's colours
};

}  // namespace eng
