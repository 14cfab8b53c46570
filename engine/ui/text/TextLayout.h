// Lines of letters from a marked-up text. Independent of pixels: a text breaks alike on every screen.
#pragma once
#include "engine/ui/text/Font.h"

namespace eng {

// Marks: <size=20> or <size=150%>, <colour=#rrggbb>, <colour=red> or <color=...>, each to </...>; <alpha=#80>
// to the next <alpha=...>. Anything else in angle brackets is text.
class TextLayout {
public:
    struct Letter : Font::Letter {
        float Size;  // of the font, in canvas units
        Vec2 At;     // pen, from the upper left corner of the text; y up, so it is negative
        Colour Tint;
        bool OwnColour;  // from a mark: replaces the text's colour
        bool Space, Break;
    };
    struct Line {
        size_t First, End;  // letters
        float Width, Top, Height, Baseline;
    };
    void Set(std::string_view text, Font&, float size, bool marks);
    // Sets Lines and the letters' places. `scale` multiplies all sizes. With a width of 0 or less, lines
    // break only where the text does.
    void Flow(float width, float scale, float lineSpacing);
    // The largest scale, at most 1, at which the text fits.
    float FitScale(Vec2 room, float least, float lineSpacing, bool wrap);
    Vec2 Size() const { return _size; }
    std::vector<Letter> Letters;
    std::vector<Line> Lines;

private:
    void Add(std::string_view text, size_t offset, const Letter& style, Font&);
    void AddLine(size_t first, size_t end, size_t next, float top, float scale);

    Vec2 _size;
    Font* _font = nullptr;
    float _fontSize = 0;
};

}  // namespace eng
