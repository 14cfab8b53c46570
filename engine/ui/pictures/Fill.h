#pragma once
#include "engine/ui/pictures/Graphic.h"

namespace eng {

// Keeps the part of the mesh on the side of the line that `normal` points to, seen from `origin`.
void CutMesh(UiMesh&, Vec2 origin, Vec2 normal);
// Keeps a sector about `centre`: `part` of the whole turn, from `start` degrees clockwise from the top.
void CutSector(UiMesh&, Vec2 centre, float start, float part, bool counterClockwise);

}  // namespace eng
