// Finds faces of different colours that lie in one plane and cover each other: they flicker as the camera
// moves.
#pragma once
#include <string>
#include <vector>

#include "engine/render/MeshData.h"

struct SeenMesh {
    eng::MeshRef Mesh;
    eng::Affine Place;
    std::string Name;
};

struct Flicker {
    size_t First, Second;  // among the given meshes; the same one where its own faces do it
    eng::Vec3 At;          // the worst place
    float Area;            // square metres, all together
};

// Only between different meshes, or only within each.
enum class FlickerBetween { OwnFaces, Others };
std::vector<Flicker> FindFlicker(const std::vector<SeenMesh>& meshes, FlickerBetween);
