// Text on a canvas.
#pragma once
#include "engine/ui/pictures/Graphic.h"
#include "engine/ui/text/TextLayout.h"

namespace eng {

struct LabelLook {
    std::string Text;
    bool Capitals = false;  // shows capitals, however the text is written
    Ref<eng::Font> Font;    // null: the asset ui/font
    eng::Colour Colour;
    float Size = 24;  // canvas units
    float LineSpacing = 1;
    Vec2 Align{0.5f, 0.5f};  // [0 1]: upper left
    bool Wrap = true;
    bool Marks = true;      // see TextLayout
    bool AutoSize = false;  // shrinks down to MinSize until it fits its rectangle
    float MinSize = 10;
    float Outline = 0;  // width, canvas units
    eng::Colour OutlineColour{0, 0, 0, 1};
    Vec2 Shadow;  // offset; none when zero
    eng::Colour ShadowColour{0, 0, 0, 0.6f};
    friend bool operator==(const LabelLook&, const LabelLook&) = default;
};

class Label : public Graphic, public LabelLook {
    COMPONENT(Label, Graphic)
public:
    Label() { RayTarget = false; }
    void SetText(std::string text) { Text = std::move(text); }
    int LineCount();               // at its present size
    Vec2 CaretPlace(size_t byte);  // lower end of the gap before this byte, relative to the pivot
    size_t ByteAt(Vec2 local);     // the nearest gap between letters
    float LineHeight();
    bool Rebuild(Vec2 size, Vec2 pivot, float pixelsPerUnit) override;
    LayoutSize Measure(int axis, float width) override;
    bool SnapsToPixels() const override { return true; }

private:
    eng::Font* UsedFont() const;
    void SetLetters(eng::Font&);
    float Flow(Vec2 size);  // the scale that AutoSize chose
    // The upper left corner of the line's block.
    Vec2 Start(const TextLayout::Line&, Vec2 size, Vec2 pivot) const;
    struct Layer {  // the shadow, the outline or the letters themselves
        int Outline = 0;
        Vec2 Offset = {};
        const eng::Colour* Colour = nullptr;  // null: each letter has its own
    };
    eng::Colour ColourOf(const TextLayout::Letter&, const Layer&) const;
    // `pen` and `size` in pixels.
    void Draw(const TextLayout::Letter&, const Layer&, Vec2 pen, float size, float pixelsPerUnit);

    TextLayout _layout;
    MadeFor<LabelLook> _madeFor;
    LabelLook _measured;
    Vec2 _wanted;
    float _measuredWidth = -1;
};

}  // namespace eng
