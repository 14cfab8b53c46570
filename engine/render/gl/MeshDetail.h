// The same mesh with fewer triangles, for when it is seen small.
#pragma once
#include "engine/render/MeshData.h"

namespace eng {

// No surface, and no border between two colours, lies more than Error from where it was.
struct MeshDetail {
    float Error;  // metres
    MeshRef Mesh;
};

// From fine to coarse; only those that are worth having. Takes some milliseconds for a person or a house.
// `onlyShape`: without colours, as a shadow needs it.
std::vector<MeshDetail> MakeDetails(const MeshData&, bool onlyShape);

}  // namespace eng
