#include "engine/ui/text/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ot.h>
#include <hb.h>

#include "engine/core/log/Log.h"
#include "engine/core/text/Utf8.h"
#include "engine/core/threads/Worker.h"

namespace eng {

DESCRIBE(Font) {
    FIELDS(File, Fallback);
}

struct Font::Handles {
    std::string Data;  // the file; both libraries read from it
    FT_Face Face = nullptr;
    hb_font_t* Shaper = nullptr;
    hb_buffer_t* Buffer = nullptr;
    float Unit = 1;  // 1 / units per em
    ~Handles() {
        hb_buffer_destroy(Buffer);
        hb_font_destroy(Shaper);
        if (Face) FT_Done_Face(Face);
    }
};
Font::~Font() = default;

static FT_Library Library() {
    static FT_Library library = [] {
        FT_Library l = nullptr;
        FT_Init_FreeType(&l);
        return l;
    }();
    return library;
}

void Font::ReadAhead() {
    if (_opened || _reading.valid()) return;
    _reading = Worker::Do([file = File] { return Content::ReadFile(file).value_or(""); });
}

bool Font::Open() {
    if (_opened) return _handles != nullptr;
    _opened = true;
    auto h = std::make_unique<Handles>();
    bool isRead = _reading.valid() && _reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    h->Data = isRead ? _reading.get() : Content::ReadFile(File).value_or("");
    auto size = h->Data.size();
    auto* bytes = reinterpret_cast<const FT_Byte*>(h->Data.data());
    if (h->Data.empty() || FT_New_Memory_Face(Library(), bytes, FT_Long(size), 0, &h->Face) != 0) {
        LogError(*this, "no font {0}", File);
        return false;
    }
    hb_blob_t* blob =
        hb_blob_create(h->Data.data(), unsigned(size), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* face = hb_face_create(blob, 0);
    h->Shaper = hb_font_create(face);
    h->Unit = 1.0f / float(hb_face_get_upem(face));
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    h->Buffer = hb_buffer_create();
    _handles = std::move(h);
    for (const Ref<Font>& other : Fallback)  // the first rare sign may come in the middle of a fight
        if (other) other->ReadAhead();
    return true;
}

Font* Font::StandIn() const {
    Font* usual = Content::Find<Font>("ui/font").Get();
    return usual && usual != this && usual->Open() ? usual : nullptr;
}

float Font::Ascent() {
    return Open() ? float(_handles->Face->ascender) * _handles->Unit : 1;
}
float Font::LineHeight() {
    return Open() ? float(_handles->Face->height) * _handles->Unit : 1.2f;
}

void Font::Shape(std::string_view text, std::vector<Letter>& out) {
    if (!Open()) {
        if (Font* other = StandIn()) return other->Shape(text, out);
        for (size_t next = 0; next < text.size();) {
            size_t at = next;
            bool isBlank = NextCharacter(text, next) == ' ';
            out.push_back({this, isBlank ? ' ' : 0u, 0.5f, {}, at});
        }
        return;
    }
    auto has = [](Font& font, uint32_t c) {
        return font.Open() && FT_Get_Char_Index(font._handles->Face, c) != 0;
    };
    for (size_t begin = 0, end = 0; begin < text.size(); begin = end) {
        Font* font = nullptr;  // one run for each font that has the signs
        for (size_t next = begin; next < text.size(); end = next) {
            size_t at = next;
            uint32_t c = NextCharacter(text, next);
            Font* best = this;
            bool joins = c == 0x200D || (c >= 0x300 && c < 0x370);  // accents stay with their letter
            if (joins && font) best = font;
            else if (!has(*this, c))
                for (auto& other : Fallback)
                    if (other && other->Open() && has(*other.Get(), c)) {
                        best = other.Get();
                        break;
                    }
            if (font && best != font) {
                end = at;
                break;
            }
            font = best;
        }
        hb_buffer_t* buffer = font->_handles->Buffer;
        hb_buffer_clear_contents(buffer);
        hb_buffer_add_utf8(buffer, text.data(), int(text.size()), unsigned(begin), int(end - begin));
        hb_buffer_guess_segment_properties(buffer);
        hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
        hb_shape(font->_handles->Shaper, buffer, nullptr, 0);
        unsigned count = 0;
        auto* infos = hb_buffer_get_glyph_infos(buffer, &count);
        auto* places = hb_buffer_get_glyph_positions(buffer, &count);
        float unit = font->_handles->Unit;
        for (unsigned i = 0; i < count; ++i)
            out.push_back({font,
                           infos[i].codepoint,
                           float(places[i].x_advance) * unit,
                           {float(places[i].x_offset) * unit, float(places[i].y_offset) * unit},
                           infos[i].cluster});
    }
}

const Font::Picture& Font::Draw(uint32_t glyph, int pixelSize, int outline, int quarter) {
    uint64_t key =
        uint64_t(glyph) << 32 | uint64_t(pixelSize) << 16 | uint64_t(outline) << 8 | uint64_t(quarter);
    Picture& p = _pictures[key];
    if (p.Atlas.Epoch == Atlas::Epoch()) return p;
    p = {};
    p.Atlas.Epoch = Atlas::Epoch();
    if (!Open()) {
        if (glyph == ' ') return p;
        p.Width = std::max(1, pixelSize * 2 / 5);
        p.Height = std::max(1, pixelSize * 7 / 10);
        p.Top = p.Height;
        std::vector<uint8_t> white(size_t(p.Width) * size_t(p.Height) * 4, 255);
        Atlas::Add(p.Width, p.Height, white.data(), false, p.Atlas);
        return p;
    }
    FT_Face face = _handles->Face;
    FT_Set_Pixel_Sizes(face, 0, unsigned(pixelSize));
    // Hinted in height only: stems stay sharp and the widths stay those that the shaping used.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0 ||
        face->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
        return p;
    FT_Outline_Translate(&face->glyph->outline, quarter * 16, 0);
    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(face->glyph, &shape) != 0) return p;
    if (outline > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(Library(), &stroker);
        FT_Stroker_Set(stroker, outline * 64, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&shape, stroker, 0, 1);
        FT_Stroker_Done(stroker);
    }
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, 1) == 0) {
        auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        const FT_Bitmap& b = drawn->bitmap;
        std::vector<uint8_t> rgba(size_t(b.width) * b.rows * 4);
        for (unsigned y = 0; y < b.rows; ++y)
            for (unsigned x = 0; x < b.width; ++x)
                std::fill_n(&rgba[(size_t(y) * b.width + x) * 4], 4, b.buffer[int(y) * b.pitch + int(x)]);
        p.Left = drawn->left;
        p.Top = drawn->top;
        p.Width = int(b.width);
        p.Height = int(b.rows);
        if (b.width > 0) Atlas::Add(p.Width, p.Height, rgba.data(), false, p.Atlas);
    }
    FT_Done_Glyph(shape);
    return p;
}

}  // namespace eng
