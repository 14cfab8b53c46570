// A line through points, within a rectangle of the interface.
#pragma once
#include "engine/ui/pictures/Graphic.h"

class UILineRenderer : public Graphic {
    COMPONENT(UILineRenderer, Graphic)
public:
    float thickness = 0.015f;  // from the middle to each side, in the line's units
    bool endCaps = true;       // round ends
    bool scale = true;  // points are fractions of the rectangle, from its lower left corner; or in its units
    int endCapResolution = 16;
    eng::Colour Colour;

    // Needs at least two points. The line keeps its size when the rectangle changes, until the next call.
    void SetPositions(std::vector<Vec2>);
    const std::vector<Vec2>& GetPositions() const { return _positions; }
    Vec2 GetFirstPosition() const { return _points.empty() ? Vec2{} : _points.front(); }
    Vec2 GetLastPosition() const { return _points.empty() ? Vec2{} : _points.back(); }

    bool Rebuild(Vec2 size, Vec2 pivot, float pixelsPerUnit) override;

private:
    Vec2 SideAt(size_t point) const;  // from the line's middle to its left edge
    void AddCap(Vec2 centre, Vec2 side, Vec2 corner);
    void AddQuad(Vec2 a, Vec2 b, Vec2 c, Vec2 d);

    std::vector<Vec2> _positions, _points;  // as given; in units of the rectangle
    struct Drawn {
        float Thickness;
        bool EndCaps;
        int EndCapResolution;
        eng::Colour Colour;
        Vec2 Corner;
        friend bool operator==(const Drawn&, const Drawn&) = default;
    } _drawn{};
    bool _isNew = false;
};
