// The base of everything visible on a canvas.
#pragma once
#include "engine/core/World.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/pictures/Atlas.h"

namespace eng {

// Quads in the order lower left, upper left, upper right, lower right; in canvas units, relative to the
// pivot.
struct UiMesh {
    struct Vertex {
        Vec2 At, Uv;
        uint32_t Colour;  // 0xAABBGGRR, not premultiplied
        uint32_t Page;
    };
    std::vector<Vertex> Vertices;
    unsigned Texture = 0;  // 0: the atlas
    Box Bounds;
    void Quad(Box at, Box uv, uint32_t colour, uint32_t page);
    void Measure();  // sets Bounds
};
uint32_t Pack(Colour);
uint32_t Multiply(uint32_t, uint32_t);

class Graphic : public Component, public ILayoutSource {
    COMPONENT(Graphic, Component)
public:
    bool RayTarget = true;  // fingers hit it
    eng::Colour Tint;       // set by controls for their state; drawn over the graphic's own colours

    // Rebuilds Mesh and returns true when anything that it shows has changed. Called before each drawing.
    virtual bool Rebuild(Vec2 size, Vec2 pivot, float pixelsPerUnit) = 0;
    LayoutSize Measure(int, float) override { return {}; }
    virtual bool SnapsToPixels() const { return false; }
    UiMesh Mesh;
};

// Remembers what a graphic's mesh was last made for.
template <class Look>
class MadeFor {
public:
    // Stores what the mesh is being made of; false when nothing has changed.
    bool Change(const Look& look, Vec2 size, Vec2 pivot, float pixelsPerUnit) {
        int epoch = Atlas::Epoch();
        if (look == _look && size == _size && pivot == _pivot && pixelsPerUnit == _pixels && epoch == _epoch)
            return false;
        _look = look;
        _size = size;
        _pivot = pivot;
        _pixels = pixelsPerUnit;
        _epoch = epoch;
        return true;
    }

private:
    Look _look;
    Vec2 _size, _pivot;
    float _pixels = 0;
    int _epoch = 0;
};

}  // namespace eng
