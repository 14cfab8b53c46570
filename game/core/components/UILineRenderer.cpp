/*
 * SetPositions stores the points and marks the line as new; Rebuild then turns them into quads,
 * one per segment, plus fans of quads for the round ends. SideAt gives the offset from the middle
 * to the left edge at a point, and both segments and caps use it, so their edges meet.
 */
#include "game/core/components/UILineRenderer.h"

DESCRIBE(UILineRenderer) {
    FIELDS(thickness, endCaps, scale, endCapResolution, Colour);
}

static Vec2 Direction(Vec2 from, Vec2 to) {
    Vec2 way = to - from;
    float length = Length(way);
    // Points that almost coincide have no direction; zero avoids a division by a tiny length.
    return length > 1e-5f ? way * (1 / length) : Vec2{};
}
// A quarter turn counterclockwise: (1, 0) becomes (0, 1).
static Vec2 Left(Vec2 way) {
    return {-way.y, way.x};
}

void UILineRenderer::SetPositions(std::vector<Vec2> positions) {
    if (positions.size() < 2) return LogWarning(*this, "Positions array must have at least 2 elements.");
    _positions = std::move(positions);
    _points = _positions;
    if (scale)
        for (Vec2& point : _points) point = point * Obj().GetComponent<UiRect>()->Size();
    _isNew = true;
}

// Uses the mean of both directions, so the line gets narrower at its bends.
Vec2 UILineRenderer::SideAt(size_t i) const {
    // The first and last point have only one neighbour, so both directions come from the same
    // segment there. At a right angle, the two unit vectors add up to a length of about 1.41, and
    // the side is about 0.71 of the thickness.
    size_t last = _points.size() - 1, before = i > 0 ? i - 1 : 0, after = std::min(i + 1, last);
    Vec2 in = Direction(_points[before], _points[before + 1]),
         out = Direction(_points[after - 1], _points[after]);
    return (Left(in) + Left(out)) * (0.5f * thickness);
}

void UILineRenderer::AddQuad(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
    for (Vec2 corner : {a, b, c, d}) Mesh.Vertices.push_back({corner, Atlas::White(), Pack(Colour), 0});
}

// Half a disc, clockwise from `side` to the other edge.
void UILineRenderer::AddCap(Vec2 centre, Vec2 side, Vec2 corner) {
    // A resolution of 16 gives 15 steps of 12 degrees. The minimum of 2 keeps at least one step
    // and avoids a division by zero.
    int steps = std::max(endCapResolution, 2) - 1;
    auto edge = [&](int step) {
        float angle = -180 * kRadians * float(std::min(step, steps)) / float(steps);
        Vec2 turned{side.x * std::cos(angle) - side.y * std::sin(angle),
                    side.x * std::sin(angle) + side.y * std::cos(angle)};
        return centre + turned + corner;
    };
    // Each quad covers two steps. With an odd number of steps, edge() holds the last index at the
    // end, so the final quad shrinks to a triangle.
    for (int i = 0; i < steps; i += 2) AddQuad(centre + corner, edge(i), edge(i + 1), edge(i + 2));
}

bool UILineRenderer::Rebuild(Vec2 size, Vec2 pivot, float) {
    // Moves the points from the rectangle's lower left corner to its pivot as origin. A size of
    // 200 by 100 with a pivot of (0.5, 0.5) gives (-100, -50).
    Vec2 corner = pivot * size * -1;
    Drawn now{thickness, endCaps, endCapResolution, Colour, corner};
    // The exchange stands first so that the mark is cleared on every call. Without new points or
    // changed settings, the old mesh stays.
    if (!std::exchange(_isNew, false) && now == _drawn) return false;
    _drawn = now;
    Mesh.Vertices.clear();
    if (endCaps && !_points.empty()) {
        // The negated side makes the half disc bulge backwards, away from the line.
        AddCap(_points.front(), SideAt(0) * -1, corner);
        AddCap(_points.back(), SideAt(_points.size() - 1), corner);
    }
    for (size_t i = 0; i + 1 < _points.size(); ++i) {
        Vec2 from = _points[i] + corner, to = _points[i + 1] + corner, side = SideAt(i), next = SideAt(i + 1);
        AddQuad(from + side, to + next, to - next, from - side);
    }
    Mesh.Measure();
    return true;
}
