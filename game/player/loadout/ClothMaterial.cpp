#include "game/player/loadout/ClothMaterial.h"

#include <cmath>

DESCRIBE(ClothMaterial) {
    FIELDS(Dyes);
}

static std::array<uint8_t, 3> Bytes(Colour colour) {
    auto byte = [](float part) { return uint8_t(std::lround(Clamp01(part) * 255)); };
    return {byte(colour.r), byte(colour.g), byte(colour.b)};
}

MeshRef ClothMaterial::Dyed(const MeshRef& mesh) const {
    if (Dyes.empty() || !mesh) return mesh;
    auto dyed = std::make_shared<MeshData>(*mesh);
    for (const Dye& dye : Dyes) {
        const auto from = Bytes(dye.From), to = Bytes(dye.To);
        for (size_t i = 0; i < mesh->Vertices.size(); ++i)
            if (std::equal(from.begin(), from.end(), mesh->Vertices[i].Colour.begin()))
                std::copy(to.begin(), to.end(), dyed->Vertices[i].Colour.begin());
    }
    return dyed;
}
