/*
 * Keeps each enabled link in the mesh's list, which holds bare pointers, so disabling must remove
 * it.
 */
#include "engine/navigation/NavLink.h"

#include "engine/navigation/NavMesh.h"

namespace eng {

DESCRIBE(NavLink) {
    FIELDS(Start, End, BothWays, Reach);
}

void NavLink::OnEnabled() {
    NavMesh::Get().Links.push_back(this);
}
void NavLink::OnDisabled() {
    std::erase(NavMesh::Get().Links, this);
}

}  // namespace eng
