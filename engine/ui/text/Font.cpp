/*
 * Shapes text into letters with HarfBuzz and renders their glyphs into the atlas with FreeType.
 * Shape opens the file on first use, cuts the text into runs that one font can show and passes
 * them to ShapeRun. Draw later renders a glyph on request and keeps its picture until the atlas
 * epoch changes. Both libraries work on the bytes held in Handles. Without a file, Shape turns to
 * the usual font or to boxes.
 */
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

// The destructor's body runs before the members are destroyed, so Data still exists while the
// libraries let go of it.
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
// Defaulted here because unique_ptr needs the complete Handles type to delete it.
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
    // The lambda copies File, so the worker doesn't touch this object. A failed read yields an
    // empty string, which Open treats as a missing file.
    _reading = Worker::Do([file = File] { return Content::ReadFile(file).value_or(""); });
}

bool Font::Open() {
    if (_opened) return _handles != nullptr;
    // Set before the attempt, so a missing file is tried and logged once, and later calls just
    // report the outcome.
    _opened = true;
    auto h = std::make_unique<Handles>();
    // The early read is used if it has finished; otherwise the file is read here instead of
    // waiting for the worker.
    bool isRead = _reading.valid() && _reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    h->Data = isRead ? _reading.get() : Content::ReadFile(File).value_or("");
    auto size = h->Data.size();
    auto* bytes = reinterpret_cast<const FT_Byte*>(h->Data.data());
    if (h->Data.empty() || FT_New_Memory_Face(Library(), bytes, FT_Long(size), 0, &h->Face) != 0) {
        LogError(*this, "no font {0}", File);
        return false;
    }
    // The blob refers to Data without copying it. Handles lives on the heap, so moving the pointer
    // into _handles below leaves the bytes in place.
    hb_blob_t* blob =
        hb_blob_create(h->Data.data(), unsigned(size), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
    hb_face_t* face = hb_face_create(blob, 0);
    h->Shaper = hb_font_create(face);
    // HarfBuzz measures in font units by default. With 2048 units per em, an advance of 1024
    // becomes 0.5 of the font size.
    h->Unit = 1.0f / float(hb_face_get_upem(face));
    // These calls drop our own references; the font keeps the face alive, and the face the blob.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
    h->Buffer = hb_buffer_create();
    _handles = std::move(h);
    for (const Ref<Font>& other : Fallback)  // so that no fight stops for the first rare character
        if (other) other->ReadAhead();
    return true;
}

// Leaves out this font itself, else Shape would call itself without end when the usual font is the
// one missing.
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

bool Font::Has(uint32_t sign) {
    return Open() && FT_Get_Char_Index(_handles->Face, sign) != 0;
}

// Fallbacks are asked in their order, and their own fallbacks are not searched. When none has the
// character, this font draws its glyph for missing characters.
Font* Font::FontFor(uint32_t sign) {
    if (Has(sign)) return this;
    for (const Ref<Font>& other : Fallback)
        if (other && other->Has(sign)) return other.Get();
    return this;
}

// Accents and the joiner stay in the run of the letter before them, even if another font has them,
// because HarfBuzz can only combine what it shapes together.
static bool StaysWithItsLetter(uint32_t sign) {
    constexpr uint32_t joiner = 0x200D, firstAccent = 0x300, afterAccents = 0x370;
    return sign == joiner || (sign >= firstAccent && sign < afterAccents);
}

void Font::Shape(std::string_view text, std::vector<Letter>& out) {
    if (!Open()) {
        Font* other = StandIn();
        return other ? other->Shape(text, out) : ShapeBoxes(text, out);
    }
    // If just a fallback has the middle sign of "ab☺c", the runs are bytes 0 to 2, 2 to 5 and 5 to
    // 6. FontFor has opened whichever font it returns, so ShapeRun can rely on _handles.
    Font* font = nullptr;  // of the run that begins at `begin`
    size_t begin = 0;
    for (size_t next = 0; next < text.size();) {
        size_t at = next;
        uint32_t sign = NextCharacter(text, next);
        if (font && StaysWithItsLetter(sign)) continue;
        Font* best = FontFor(sign);
        if (font && best != font) {
            font->ShapeRun(text, begin, at, out);
            begin = at;
        }
        font = best;
    }
    if (font) font->ShapeRun(text, begin, text.size(), out);
}

void Font::ShapeRun(std::string_view text, size_t begin, size_t end, std::vector<Letter>& out) {
    hb_buffer_t* buffer = _handles->Buffer;
    hb_buffer_clear_contents(buffer);
    // HarfBuzz gets the whole text and the run's range, so it sees the neighbouring characters,
    // and its clusters are already byte positions in the whole text.
    hb_buffer_add_utf8(buffer, text.data(), int(text.size()), unsigned(begin), int(end - begin));
    hb_buffer_guess_segment_properties(buffer);
    // Comes after the guess, which would choose right to left for some scripts. Left to right
    // keeps the letters' bytes in rising order.
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_shape(_handles->Shaper, buffer, nullptr, 0);
    unsigned count = 0;
    auto* infos = hb_buffer_get_glyph_infos(buffer, &count);
    auto* places = hb_buffer_get_glyph_positions(buffer, &count);
    float unit = _handles->Unit;
    for (unsigned i = 0; i < count; ++i)
        out.push_back({this,
                       infos[i].codepoint,
                       float(places[i].x_advance) * unit,
                       {float(places[i].x_offset) * unit, float(places[i].y_offset) * unit},
                       infos[i].cluster});
}

void Font::ShapeBoxes(std::string_view text, std::vector<Letter>& out) {
    for (size_t next = 0; next < text.size();) {
        size_t at = next;
        bool isBlank = NextCharacter(text, next) == ' ';
        out.push_back({this, isBlank ? ' ' : 0u, 0.5f, {}, at});
    }
}

const Font::Picture& Font::Draw(uint32_t glyph, int pixelSize, int outline, int quarter) {
    // The parts stay apart while pixelSize is below 65536 and outline and quarter are below 256.
    // References into the map stay valid as it grows.
    uint64_t key =
        uint64_t(glyph) << 32 | uint64_t(pixelSize) << 16 | uint64_t(outline) << 8 | uint64_t(quarter);
    Picture& picture = _pictures[key];
    if (picture.Atlas.Epoch == Atlas::Epoch()) return picture;
    picture = {};
    // Marked as current even if nothing gets drawn, so a blank or failed glyph isn't tried again
    // until the epoch changes.
    picture.Atlas.Epoch = Atlas::Epoch();
    if (Open()) DrawGlyph(glyph, pixelSize, outline, quarter, picture);
    else if (glyph != ' ') DrawBox(pixelSize, picture);
    return picture;
}

void Font::DrawBox(int pixelSize, Picture& picture) const {
    // At size 20 the box is 8 by 14 pixels, narrower than the advance of half the size that
    // ShapeBoxes gives. Top equals Height, so it stands on the baseline.
    picture.Width = std::max(1, pixelSize * 2 / 5);
    picture.Height = std::max(1, pixelSize * 7 / 10);
    picture.Top = picture.Height;
    std::vector<uint8_t> white(size_t(picture.Width) * size_t(picture.Height) * 4, 255);
    Atlas::Add(picture.Width, picture.Height, white.data(), false, picture.Atlas);
}

static void Thicken(FT_Glyph& shape, int pixels) {
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(Library(), &stroker);
    // FreeType counts in 64ths of a pixel. The stroke's outer border replaces the shape, which
    // thus grows by `pixels` on each side.
    FT_Stroker_Set(stroker, pixels * 64, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&shape, stroker, 0, 1);
    FT_Stroker_Done(stroker);
}

static std::vector<uint8_t> WhitePixels(const FT_Bitmap& gray) {
    std::vector<uint8_t> rgba(size_t(gray.width) * gray.rows * 4);
    // Coverage goes into all four channels, which makes premultiplied white. Rows are found by
    // pitch, since they may be padded beyond the width.
    for (unsigned y = 0; y < gray.rows; ++y)
        for (unsigned x = 0; x < gray.width; ++x)
            std::fill_n(&rgba[(size_t(y) * gray.width + x) * 4], 4,
                        gray.buffer[int(y) * gray.pitch + int(x)]);
    return rgba;
}

void Font::DrawGlyph(uint32_t glyph, int pixelSize, int outline, int quarter, Picture& picture) const {
    FT_Face face = _handles->Face;
    // One face serves all sizes, so the size has to be set before each load.
    FT_Set_Pixel_Sizes(face, 0, unsigned(pixelSize));
    // Hinted in height only: stems stay sharp and the widths stay those that the shaping used.
    if (FT_Load_Glyph(face, glyph, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0 ||
        face->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
        return;
    // A quarter of 3 moves the outline by 48/64, or 0.75 pixel. This must precede FT_Get_Glyph,
    // which copies the outline.
    FT_Outline_Translate(&face->glyph->outline, quarter * 16, 0);
    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(face->glyph, &shape) != 0) return;
    if (outline > 0) Thicken(shape, outline);
    // On success the bitmap replaces the outline in `shape` and the outline is freed; on failure
    // `shape` is still the outline. FT_Done_Glyph below thus frees the right one in both cases.
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, 1) == 0) {
        auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        picture.Left = drawn->left;
        picture.Top = drawn->top;
        picture.Width = int(drawn->bitmap.width);
        picture.Height = int(drawn->bitmap.rows);
        if (picture.Width > 0)
            Atlas::Add(picture.Width, picture.Height, WhitePixels(drawn->bitmap).data(), false,
                       picture.Atlas);
    }
    FT_Done_Glyph(shape);
}

}  // namespace eng
