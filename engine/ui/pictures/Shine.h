// A band of light that crosses a picture.
#pragma once
#include "engine/ui/pictures/Image.h"

namespace eng {

// Belongs on a child of the shining image. The light stays within the image. Code or a curve moves Location.
class Shine : public Graphic {
    COMPONENT(Shine, Graphic)
public:
    Shine() { RayTarget = false; }
    Ref<Image> Target;                  // null: the nearest image above
    float Location = 0;                 // 0: just before the left edge, 1: just beyond the right one
    float Width = 0.25f;                // part of the picture's width
    float Tilt = 20;                    // degrees clockwise
    eng::Colour Colour{1, 1, 1, 0.7f};  // in the band's middle

    bool Rebuild(Vec2 size, Vec2 pivot, float pixelsPerUnit) override;

private:
    struct Drawn {
        float Location = -1, Width, Tilt;
        eng::Colour Colour;
        Vec2 Offset;
        friend bool operator==(const Drawn&, const Drawn&) = default;
    } _drawn;
    std::vector<UiMesh::Vertex> _shape;  // of the image, as it was then
    void AddHalf(const UiMesh& shape, Vec2 middle, Vec2 normal, float width);
};

}  // namespace eng
