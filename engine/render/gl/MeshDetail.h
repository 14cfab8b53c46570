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
    std::vector<MeshVertex> Added;         // come after the mesh's own
    std::vector<MeshDetail> Seen, Shadow;  // from fine to coarse; a shadow needs no colours
};

// Only those that are worth having. Takes some milliseconds for a person or a house.
MeshDetails MakeDetails(const MeshData&);

// For a mesh that will soon be seen: whoever first shows it takes them. From any thread.
void MakeDetailsAhead(const MeshRef&);
std::optional<MeshDetails> TakeDetails(const MeshRef&);

}  // namespace eng
