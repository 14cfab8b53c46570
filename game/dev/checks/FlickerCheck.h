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
    size_t First, Second;  // indices of the meshes; the same one if its own faces flicker
    eng::Vec3 At;          // the worst place
    float Area;            // square metres, in total
};

// Looks only within each mesh, or only between different ones.
enum class FlickerBetween { OwnFaces, Others };
std::vector<Flicker> FindFlicker(const std::vector<SeenMesh>& meshes, FlickerBetween);
