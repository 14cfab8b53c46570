// A look for the player's own clothes: other colours for his shirt, trousers and scarf, none for his skin.
#pragma once
#include "engine/render/Material.h"

struct Dye {
    Colour From, To;  // the colour in the body's model; the colour that replaces it
};
RECORD(Dye, From, To)

class ClothMaterial : public Material {
    ASSET(ClothMaterial, Material)
public:
    std::vector<Dye> Dyes;

    MeshRef Dyed(const MeshRef&) const;  // a dyed copy, if there is something to dye
};
