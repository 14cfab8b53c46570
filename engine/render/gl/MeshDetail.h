// The same mesh with fewer triangles, for when it is seen small.
#pragma once
#include <optional>

#include "engine/render/MeshData.h"

namespace eng {

// Surfaces, and borders between two colours, seldom lie more than Error from where they were.
struct MeshDetail {
    float Error;  // metres
    std::vector<uint32_t> Indices;
};
struct MeshDetails {
    std::vector<MeshVertex> Added;         // go after the mesh's own vertices
    std::vector<MeshDetail> Seen, Shadow;  // from fine to coarse; a shadow needs no colours
};

// Makes only the details that save enough triangles. Takes some milliseconds for a person or a house.
MeshDetails MakeDetails(const MeshData&);

// Makes the details of a mesh before it is first shown. Any thread may call it.
void MakeDetailsAhead(const MeshRef&);
std::optional<MeshDetails> TakeDetails(const MeshRef&);

}  // namespace eng
