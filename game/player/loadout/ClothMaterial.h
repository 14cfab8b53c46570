// A look for the player's own clothes: other colours for his shirt, trousers and scarf, none for his skin.
#pragma once
#include "engine/render/Material.h"

struct Dye {
    Colour From, To;  // as the body's model has it; as it is worn
};
RECORD(Dye, From, To)

class ClothMaterial : public Material {
    ASSET(ClothMaterial, Material)
public:
    std::vector<Dye> Dyes;

    MeshRef Dyed(const MeshRef&) const;  // a copy, where there is something to dye
};
