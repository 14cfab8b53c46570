/*
 * Turns text with marks into styled letters and arranges them in lines. Set must come first: it
 * reads the marks and shapes the pieces between them through Add. Flow then breaks lines for a
 * width and scale, and AddLine gives the letters their places. Flow can be repeated on the same
 * letters, which FitScale does to search for a scale. Letter places count down from the top, so
 * their y is negative.
 */
#include "engine/ui/text/TextLayout.h"

#include <charconv>

namespace eng {

void TextLayout::Add(std::string_view text, size_t offset, const Letter& style, Font& font) {
    // Kept between calls to save allocations, so two threads must not lay out text at once.
    static std::vector<Font::Letter> shaped;
    while (true) {  // a line each time
        std::string_view line = text.substr(0, text.find('\n'));
        shaped.clear();
        font.Shape(line, shaped);
        for (const Font::Letter& s : shaped) {
            Letter l = style;
            // Replaces just the shaped part; size, tint and flags stay those of the style.
            static_cast<Font::Letter&>(l) = s;
            l.Byte += offset;
            l.Space = line[s.Byte] == ' ';
            Letters.push_back(l);
        }
        if (line.size() == text.size()) return;
        // A newline is a letter without a glyph, which keeps its byte for the caret and lends an
        // empty line its font and size. For "a\nb" at offset 10 it has byte 11, and b follows at
        // 12.
        Letter newline = style;
        newline.Break = newline.Space = true;
        newline.Byte = offset + line.size();
        newline.From = &font;
        Letters.push_back(newline);
        offset += line.size() + 1;
        text.remove_prefix(line.size() + 1);
    }
}

namespace {

// The look of the next letters, and the looks to go back to when the open marks end.
struct MarkedStyle {
    TextLayout::Letter Now{};
    float TextSize = 0;
    std::vector<float> Sizes;
    std::vector<std::pair<Colour, bool>> Colours;

    bool Apply(std::string_view mark);  // false: it isn't a mark and stays in the text

private:
    bool SetSize(std::string_view);
    bool SetColour(std::string_view);
    bool SetAlpha(std::string_view);
};

bool MarkedStyle::Apply(std::string_view mark) {
    if (mark.starts_with("size=")) return SetSize(mark.substr(5));
    if (mark.starts_with("colour=")) return SetColour(mark.substr(7));
    if (mark.starts_with("color=")) return SetColour(mark.substr(6));
    if (mark.starts_with("alpha=#")) return SetAlpha(mark.substr(7));
    // A closing mark with nothing open falls through to false and so stays visible as text.
    if (mark == "/size" && !Sizes.empty()) {
        Now.Size = Sizes.back();
        Sizes.pop_back();
        return true;
    }
    if ((mark == "/colour" || mark == "/color") && !Colours.empty()) {
        std::tie(Now.Tint, Now.OwnColour) = Colours.back();
        Colours.pop_back();
        return true;
    }
    return false;
}

bool MarkedStyle::SetSize(std::string_view value) {
    float number = 0;
    // If there is no number, `number` stays 0 and the range check refuses the mark.
    auto rest = std::from_chars(value.data(), value.data() + value.size(), number).ptr;
    std::string_view unit(rest, size_t(value.data() + value.size() - rest));
    bool isPercent = unit == "%";
    if ((!isPercent && !unit.empty() && unit != "px") || !(number > 0 && number < 2000)) return false;
    Sizes.push_back(Now.Size);
    // Percentages refer to the label's size, not to an enclosing mark: 80% at 24 is 19.2, also
    // inside size=40.
    Now.Size = isPercent ? TextSize * number / 100 : number;
    return true;
}

bool MarkedStyle::SetColour(std::string_view value) {
    Colour colour;
    if (!ParseColour(value, colour)) return false;
    Colours.emplace_back(Now.Tint, Now.OwnColour);
    Now.Tint = colour;
    Now.OwnColour = true;
    return true;
}

bool MarkedStyle::SetAlpha(std::string_view value) {
    int alpha = 0;
    if (value.size() != 2 ||
        std::from_chars(value.data(), value.data() + 2, alpha, 16).ptr != value.data() + 2)
        return false;
    // Nothing is stacked for alpha: "80" gives about 0.5, which lasts until another mark sets or
    // restores the tint.
    Now.Tint.a = float(alpha) / 255;
    return true;
}

}  // namespace

void TextLayout::Set(std::string_view text, Font& font, float size, bool marks) {
    Letters.clear();
    Lines.clear();
    _font = &font;
    _fontSize = size;
    MarkedStyle style;
    style.TextSize = style.Now.Size = size;
    style.Now.Tint = {};
    size_t written = 0;
    size_t open = marks ? text.find('<') : text.npos;
    while (open != text.npos) {
        size_t close = text.find('>', open);
        if (close == text.npos) break;
        // Text before the mark is added only after Apply has changed the style, so its own style
        // is saved here.
        Letter before = style.Now;
        // After a '<' that begins no mark, the search goes on right behind it, so a true mark
        // before the same '>' is still found.
        size_t next = open + 1;
        if (style.Apply(text.substr(open + 1, close - open - 1))) {
            if (open > written) Add(text.substr(written, open - written), written, before, font);
            // `written` is the end of the text dealt with. In "a<size=40>b" the a is added at byte
            // 0 and b at byte 10, so bytes count the marks too.
            written = next = close + 1;
        }
        open = text.find('<', next);
    }
    if (text.size() > written) Add(text.substr(written), written, style.Now, font);
}

// Adds the line from `first` to `end`. The spaces after it, up to `next`, may hang over the edge.
void TextLayout::AddLine(size_t first, size_t end, size_t next, float top, float scale) {
    Line line{first, end, 0, top, 0, 0};
    float ascent = 0;
    // Looks at one letter even in an empty line: its newline, or past the last letter the text's
    // font and size.
    size_t last = std::max(end, first + 1);  // an empty line is as high as the text's font
    for (size_t i = first; i < last; ++i) {
        Font& font = i < Letters.size() && Letters[i].From ? *Letters[i].From : *_font;
        float size = (i < Letters.size() ? Letters[i].Size : _fontSize) * scale;
        ascent = std::max(ascent, font.Ascent() * size);
        line.Height = std::max(line.Height, font.LineHeight() * size);
    }
    line.Baseline = top + ascent;
    float x = 0;
    for (size_t i = first; i < next; ++i) {
        Letter& letter = Letters[i];
        letter.At = {x, -line.Baseline};
        x += letter.Break ? 0 : letter.Advance * letter.Size * scale;
        // Trailing spaces get a place but don't widen the line, so they don't disturb its
        // alignment.
        if (!letter.Space && i < end) line.Width = x;
    }
    // The height ends at the last line's own height, without the spacing after it.
    _size = {std::max(_size.x, line.Width), top + line.Height};
    Lines.push_back(line);
}

void TextLayout::Flow(float width, float scale, float lineSpacing) {
    Lines.clear();
    _size = {};
    float top = 0, x = 0;
    size_t first = 0, lastSpace = 0;  // one past the last space of this line
    auto close = [&](size_t end, size_t next) {
        AddLine(first, end, next, top, scale);
        top += Lines.back().Height * lineSpacing;
        first = next;
        x = 0;
        lastSpace = 0;
    };
    for (size_t i = 0; i < Letters.size(); ++i) {
        const Letter& letter = Letters[i];
        if (letter.Break) {
            close(i, i + 1);
            continue;
        }
        x += letter.Advance * letter.Size * scale;
        // A space never starts a new line itself; it may hang over the edge.
        if (letter.Space) lastSpace = i + 1;
        else if (width > 0 && x > width + 0.01f && i > first) {
            size_t at = lastSpace > first ? lastSpace : i;  // a word longer than the line is cut
            close(at, at);
            // The letters since the break belong to the new line. With letters 10 wide and a width
            // of 50, "abc def" overflows at e; the break goes after the space, and x becomes 20
            // for "de".
            for (size_t k = at; k <= i; ++k) x += Letters[k].Advance * Letters[k].Size * scale;
        }
    }
    // An empty text and one that ends in a newline also get a last, empty line, which gives the
    // caret a place.
    if (first < Letters.size() || Letters.empty() || Letters.back().Break)
        close(Letters.size(), Letters.size());
}

float TextLayout::FitScale(Vec2 room, float least, float lineSpacing, bool wrap) {
    auto fits = [&](float scale) {
        Flow(wrap ? room.x : 0, scale, lineSpacing);
        if (_size.x > room.x + 0.01f || _size.y > room.y + 0.01f) return false;
        for (size_t i = 1; i < Lines.size(); ++i) {  // a cut word does not fit
            // Newlines count as spaces here, so only a break inside a word fails.
            const Letter& before = Letters[Lines[i].First - 1];
            if (!before.Space) return false;
        }
        return true;
    };
    if (fits(1)) return 1;
    float low = std::min(least, 1.0f), high = 1;
    // Seven halvings narrow the range to 1/128 of its width. `low` is either a scale that fitted
    // or `least`, which is returned untried when nothing bigger fits.
    for (int i = 0; i < 7; ++i) {
        float middle = (low + high) / 2;
        if (fits(middle)) low = middle;
        else high = middle;
    }
    return low;
}

}  // namespace eng
