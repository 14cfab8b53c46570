// The same mesh with fewer triangles, for when it is seen small.
#pragma once
#include "engine/render/MeshData.h"

namespace eng {

// Surfaces, and borders between two colours, seldom lie more than Error from where they were.
struct MeshDetail {
    float Error;  // metres
    MeshRef Mesh;
};

// From fine to coarse; only those that are worth having. Takes some milliseconds for a person or a house.
// `onlyShape`: without colours, as a shadow needs it.
std::vector<MeshDetail> MakeDetails(const MeshData&, bool onlyShape);

}  // namespace eng
