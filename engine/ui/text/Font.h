// A font: shaping with HarfBuzz in units of the letter height, pictures of letters with FreeType.
#pragma once
#include <future>
#include <unordered_map>

#include "engine/content/Content.h"
#include "engine/ui/pictures/Atlas.h"

namespace eng {

// ui/font.asset holds  Font File="ui/fonts/RobotoCondensed-Regular.ttf" Fallback=[ui/signs]
class Font : public Asset {
    COMPONENT(Font, Asset)
public:
    std::string File;                 // below the content folder or in the system's font folders
    std::vector<Ref<Font>> Fallback;  // for characters that this font lacks

    struct Letter {
        Font* From;  // this font or a fallback
        uint32_t Glyph;
        float Advance;  // to the next letter; all in units of the font size
        Vec2 Offset;
        size_t Byte;  // where its text begins
    };
    // Appends the letters of one line. Kerning and combined accents are applied. When the font's file is
    // missing, the usual font takes its place; when that is missing too, each letter is a box.
    void Shape(std::string_view utf8, std::vector<Letter>&);
    float Ascent(), LineHeight();  // units of the font size

    struct Picture {
        AtlasPicture Atlas;
        int Left = 0, Top = 0, Width = 0, Height = 0;  // pixels from the pen to the upper left corner
    };
    // `outline`: pixels of growth. `quarter`: how many quarters of a pixel the letter is moved to the right.
    const Picture& Draw(uint32_t glyph, int pixelSize, int outline, int quarter);
    ~Font() override;

private:
    bool Open();
    void ReadAhead();       // reads the file on another thread, for an Open that may come later
    Font* StandIn() const;  // null when the usual font is missing too
    bool Has(uint32_t sign);
    Font* FontFor(uint32_t sign);  // this font or a fallback
    void ShapeRun(std::string_view text, size_t begin, size_t end, std::vector<Letter>&);
    void ShapeBoxes(std::string_view text, std::vector<Letter>&);
    void DrawBox(int pixelSize, Picture&) const;
    void DrawGlyph(uint32_t glyph, int pixelSize, int outline, int quarter, Picture&) const;

    struct Handles;
    std::unique_ptr<Handles> _handles;
    std::unordered_map<uint64_t, Picture> _pictures;
    std::future<std::string> _reading;
    bool _opened = false;
};

}  // namespace eng
