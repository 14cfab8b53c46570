// Pictures on a canvas.
#pragma once
#include "engine/ui/pictures/Graphic.h"
#include "engine/ui/pictures/Sprite.h"

namespace eng {

enum class FillMethods { Horizontal, Vertical, Radial };
ENUM(FillMethods, Horizontal, Vertical, Radial)

// What an image shows. Fields may be written at any time; the picture follows by itself.
struct ImageLook {
    Ref<eng::Sprite> Sprite;  // null: a plain rectangle
    eng::Colour Colour;
    bool Sliced = true;       // when the sprite has a border
    bool KeepAspect = false;  // centred in the rectangle
    float Fill = 1;           // the part that is shown
    FillMethods FillMethod = FillMethods::Horizontal;
    bool FillFromEnd = false;  // from the right, from the top, or counter-clockwise
    float FillStart = 0;       // radial: degrees clockwise from the top
    int FillSteps = 0;         // of so many equal parts, only whole ones are shown; 0: any part
    friend bool operator==(const ImageLook&, const ImageLook&) = default;
};

class Image : public Graphic, public ImageLook {
    COMPONENT(Image, Graphic)
public:
    bool Rebuild(Vec2 size, Vec2 pivot, float pixelsPerUnit) override;
    LayoutSize Measure(int axis, float width) override;

private:
    void Slices(Box, const AtlasPicture&);
    void CutToFill(Box);
    MadeFor<ImageLook> _madeFor;
};

// Shows a texture that something else draws: a preview of a figure, a video, a large picture.
class RawImage : public Graphic {
    COMPONENT(RawImage, Graphic)
public:
    Ref<eng::Texture> Texture;
    eng::Colour Colour;
    Vec2 UvMin{0, 0}, UvMax{1, 1};
    bool Rebuild(Vec2 size, Vec2 pivot, float pixelsPerUnit) override;

private:
    struct Drawn {
        unsigned Texture = ~0u;
        eng::Colour Colour;
        Vec2 UvMin, UvMax, Size, Pivot;
        friend bool operator==(const Drawn&, const Drawn&) = default;
    } _drawn;
};

}  // namespace eng
