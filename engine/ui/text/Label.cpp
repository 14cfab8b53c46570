/*
 * Lays text out in a rectangle and draws it as quads, a set for each layer of shadow, outline and
 * face. Rebuild, CaretPlace, ByteAt and LineCount run Flow first, which fills the shared _layout
 * for the present size. Measure fills the same _layout for other widths, so no method may count on
 * what an earlier call left there. Places are relative to the pivot, with y upwards.
 */
#include "engine/ui/text/Label.h"

#include "engine/core/text/Utf8.h"

namespace eng {

DESCRIBE(Label) {
    FIELDS(Text, Capitals, Font, Colour, Size, LineSpacing, Align, Wrap, Marks, AutoSize, MinSize, Outline,
           OutlineColour, Shadow, ShadowColour);
    METHODS(SetText);
}

eng::Font* Label::UsedFont() const {
    if (Font) return Font.Get();
    return Content::Find<eng::Font>("ui/font").Get();
}

void Label::SetLetters(eng::Font& font) {
    _layout.Set(Capitals ? ToUpperUtf8(Text) : Text, font, Size, Marks);
}

float Label::Flow(Vec2 size) {
    eng::Font* font = UsedFont();
    if (!font) return 1;
    SetLetters(*font);
    // MinSize 10 at Size 24 allows a scale down to about 0.42.
    float scale = AutoSize ? _layout.FitScale(size, MinSize / std::max(Size, 1.0f), LineSpacing, Wrap) : 1;
    // Needed even after FitScale, which leaves the lines of the last scale it tried. Letters keep
    // their unscaled Size, so callers multiply by the returned scale.
    _layout.Flow(Wrap ? size.x : 0, scale, LineSpacing);
    return scale;
}

int Label::LineCount() {
    Flow(Obj().GetComponent<UiRect>()->Size());
    return int(_layout.Lines.size());
}
float Label::LineHeight() {
    return UsedFont() ? UsedFont()->LineHeight() * Size : Size;
}

LayoutSize Label::Measure(int axis, float width) {
    eng::Font* font = UsedFont();
    if (!font) return {};
    const LabelLook& look = *this;
    float limit = axis == 1 && Wrap ? width : 0;
    bool same = look == _measured;
    if (axis == 0) {
        if (!same) {
            SetLetters(*font);
            _layout.Flow(0, 1, LineSpacing);
            // Rounds up to an eighth of a unit: 100.03 becomes 100.125.
            _wanted.x = std::ceil(_layout.Size().x * 8) / 8;  // else rounding would wrap the last word
            // Only the width's branch stores the look. If the height did so too, a width from an
            // older look would pass for current. Resetting _measuredWidth forces the height to be
            // worked out anew.
            _measured = look;
            _measuredWidth = -1;
        }
    } else if (!same || limit != _measuredWidth) {
        SetLetters(*font);
        _layout.Flow(limit, 1, LineSpacing);
        _wanted.y = _layout.Size().y;
        _measuredWidth = limit;
    }
    return {0, _wanted[axis], 0};
}

Vec2 Label::Start(const TextLayout::Line& line, Vec2 size, Vec2 pivot) const {
    Vec2 free = size - Vec2{line.Width, _layout.Size().y};
    return {free.x * Align.x - pivot.x * size.x, (1 - pivot.y) * size.y - free.y * (1 - Align.y)};
}

eng::Colour Label::ColourOf(const TextLayout::Letter& letter, const Layer& layer) const {
    // A layer's colour wins over the letter's own, and that over the label's. Alphas multiply, so
    // a shadow of 0.6 on a label faded to 0.5 gets 0.3, if the letter's alpha is 1.
    eng::Colour colour = layer.Colour ? *layer.Colour : letter.OwnColour ? letter.Tint : Colour;
    float alpha = Colour.a * letter.Tint.a;
    colour.a = layer.Colour ? layer.Colour->a * alpha : alpha;
    return colour;
}

// Letters are placed at whole pixels vertically and at quarters of a pixel horizontally.
void Label::Draw(const TextLayout::Letter& letter, const Layer& layer, Vec2 pen, float size,
                 float pixelsPerUnit) {
    // A pen at 10.3 gives 41 quarters: pixel 10 and quarter 1. Because floor also rounds down
    // below zero, -0.3 gives pixel -1 and quarter 3, so the quarter stays within 0 to 3.
    float quarters = std::floor(pen.x * 4 + 0.5f), x = std::floor(quarters / 4);
    auto& picture = letter.From->Draw(letter.Glyph, std::clamp(int(size + 0.5f), 1, 400), layer.Outline,
                                      int(quarters - x * 4));
    if (picture.Width == 0) return;
    // Top counts upwards from the baseline, so Top - Height is the picture's lower edge.
    Vec2 corner{x + float(picture.Left), std::floor(pen.y + 0.5f) + float(picture.Top - picture.Height)};
    Vec2 opposite = corner + Vec2{float(picture.Width), float(picture.Height)};
    float unit = 1 / pixelsPerUnit;
    Mesh.Quad({corner * unit, opposite * unit}, picture.Atlas.Uv, Pack(ColourOf(letter, layer)),
              picture.Atlas.Page);
}

bool Label::Rebuild(Vec2 size, Vec2 pivot, float pixelsPerUnit) {
    if (!_madeFor.Change(*this, size, pivot, pixelsPerUnit)) return false;
    Mesh.Vertices.clear();
    float scale = Flow(size);
    // However thin, an outline is at least one pixel: 0.3 units at one pixel per unit would
    // otherwise round to 0.
    int outline = Outline > 0 ? std::clamp(int(Outline * pixelsPerUnit + 0.5f), 1, 100) : 0;
    std::vector<Layer> layers;  // from back to front
    if (Shadow != Vec2{}) layers.push_back({outline, Shadow, &ShadowColour});
    if (outline > 0) layers.push_back({outline, {}, &OutlineColour});
    layers.push_back({});
    // A layer is finished for the whole text before the next begins, else one letter's outline
    // would cover its neighbour.
    for (const Layer& layer : layers)
        for (const TextLayout::Line& line : _layout.Lines) {
            Vec2 start = Start(line, size, pivot) + layer.Offset;
            for (size_t i = line.First; i < line.End; ++i) {
                const TextLayout::Letter& letter = _layout.Letters[i];
                if (letter.Space) continue;
                float fontSize = letter.Size * scale;
                // `At` has been scaled by the layout already; Offset is still in units of the font
                // size.
                Vec2 pen = (start + letter.At + letter.Offset * fontSize) * pixelsPerUnit;
                Draw(letter, layer, pen, fontSize * pixelsPerUnit, pixelsPerUnit);
            }
        }
    Mesh.Measure();
    return true;
}

Vec2 Label::CaretPlace(size_t byte) {
    auto rect = Obj().GetComponent<UiRect>();
    Vec2 size = rect->Size();
    float scale = Flow(size);
    for (const TextLayout::Line& line : _layout.Lines) {
        Vec2 start = Start(line, size, rect->Pivot);
        float y = start.y - line.Top - line.Height;
        // Takes the first letter that begins at or after the byte, since a byte may fall inside a
        // combined letter.
        for (size_t i = line.First; i < line.End; ++i)
            if (_layout.Letters[i].Byte >= byte) return {start.x + _layout.Letters[i].At.x, y};
        // The caret belongs at this line's end if the next letter comes at or after the byte. In
        // "ab\nc", byte 2 is the newline and gives the place after b, byte 3 the place before c.
        // Where a wrapped line begins, the end of the line above is chosen.
        if (&line == &_layout.Lines.back() ||
            (line.End < _layout.Letters.size() && _layout.Letters[line.End].Byte >= byte)) {
            if (line.End == line.First) return {start.x, y};
            const TextLayout::Letter& last = _layout.Letters[line.End - 1];
            return {start.x + last.At.x + last.Advance * last.Size * scale, y};
        }
    }
    return {};
}

size_t Label::ByteAt(Vec2 local) {
    auto rect = Obj().GetComponent<UiRect>();
    Vec2 size = rect->Size();
    float scale = Flow(size);
    for (const TextLayout::Line& line : _layout.Lines) {
        Vec2 start = Start(line, size, rect->Pivot);
        bool last = &line == &_layout.Lines.back();
        // A point above the text falls to the first line, one below it to the last.
        if (!last && local.y < start.y - line.Top - line.Height) continue;
        for (size_t i = line.First; i < line.End; ++i) {
            const TextLayout::Letter& l = _layout.Letters[i];
            // The middle of a letter decides: for one 10 wide that starts at 20, an x of 24 gives
            // the gap before it, 26 the gap after.
            if (local.x < start.x + l.At.x + l.Advance * l.Size * scale / 2) return l.Byte;
        }
        return line.End < _layout.Letters.size() ? _layout.Letters[line.End].Byte : Text.size();
    }
    return 0;
}

}  // namespace eng
