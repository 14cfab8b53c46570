/*
 * Turns picture files into premultiplied pixels and puts them in the shared atlas, at full size or
 * halved up to six times. Picture chooses a level, returns it at once while its epoch is current,
 * and otherwise loads or halves the missing pixels and adds them again. The pixels then stay in
 * memory until SpritePixels drops them in OnCleared; widths and heights remain, so Size need not
 * read the file a second time.
 */
#include "engine/ui/pictures/Sprite.h"

#include "engine/core/FrameSystem.h"
#include "engine/core/log/Log.h"

namespace eng {

// A picture without an .asset file is meant for screens up to 1080 pixels high, where a canvas has 720 units.
static std::unique_ptr<Asset> ReadPlainPicture(const std::string& file, std::string_view,
                                               std::vector<std::string>&) {
    auto sprite = std::make_unique<Sprite>();
    sprite->File = file;
    sprite->PixelsPerUnit = 1.5f;
    return sprite;
}

DESCRIBE(Sprite) {
    Content::AddKind(".png", ReadPlainPicture);
    FIELDS(File, Border, PixelsPerUnit);
}

// The atlas holds the pictures that are shown. Other sizes are mostly needed while a page grows into view, so
// sprites keep their pixels until the scene ends.
class SpritePixels final : FrameSystem {
public:
    SpritePixels() : FrameSystem(100) {}
    void OnCleared() override {
        for (const Ref<Sprite>& sprite : std::exchange(Loaded, {}))
            if (sprite) sprite->ForgetPixels();
    }
    std::vector<Ref<Sprite>> Loaded;
};
static SpritePixels& gPixels = *new SpritePixels;

void Sprite::ForgetPixels() {
    for (Level& level : _levels) level.Pixels = {};
}

void Sprite::Load() {
    if (_levels.empty()) _levels.emplace_back();
    gPixels.Loaded.push_back(this);
    Level& full = _levels[0];
    std::string error;
    auto picture = ReadPicture(File, Atlas::kSide - 3, error);
    if (!picture) {
        LogError(*this, "{0}: {1}", File, error);
        picture = {1, 1, {255, 255, 255, 255}};
    }
    full.Width = picture->Width;
    full.Height = picture->Height;
    full.Pixels = std::move(picture->Pixels);
    // Colour is multiplied by alpha before halving, so that see-through pixels don't bleed their
    // colour into the edges: 200 at alpha 128 becomes 100.
    for (size_t i = 0; i < full.Pixels.size(); i += 4)
        for (size_t c = 0; c < 3; ++c)
            full.Pixels[i + c] = uint8_t(full.Pixels[i + c] * full.Pixels[i + 3] / 255);
}

void Sprite::Level::MakeHalf(const Level& full) {
    Width = std::max(1, full.Width / 2);
    Height = std::max(1, full.Height / 2);
    Pixels.resize(size_t(Width) * size_t(Height) * 4);
    // The clamping matters for a side of one pixel, where 2 * x + 1 would lie outside; that pixel
    // is then counted twice.
    auto at = [&](int x, int y, int c) {
        return int(full.Pixels[size_t(
            (std::min(y, full.Height - 1) * full.Width + std::min(x, full.Width - 1)) * 4 + c)]);
    };
    for (int y = 0, i = 0; y < Height; ++y)
        for (int x = 0; x < Width; ++x)
            for (int c = 0; c < 4; ++c) {
                int sum = at(2 * x, 2 * y, c) + at(2 * x + 1, 2 * y, c) + at(2 * x, 2 * y + 1, c) +
                          at(2 * x + 1, 2 * y + 1, c);
                Pixels[size_t(i++)] = uint8_t((sum + 2) / 4);
            }
}

const AtlasPicture& Sprite::Picture(float shrink) {
    // Adding 0.4 moves to the smaller copy early: level 1 begins at a shrink of about 1.52, level
    // 2 at about 3.03.
    size_t level = shrink > 1 ? size_t(std::min(int(std::log2(shrink) + 0.4f), 6)) : 0;
    // Growing the vector moves the levels, so a reference returned earlier must not be kept across
    // calls.
    if (_levels.size() <= level) _levels.resize(level + 1);
    Level& wanted = _levels[level];
    if (wanted.Picture.Epoch == Atlas::Epoch()) return wanted.Picture;
    if (_levels[0].Pixels.empty()) Load();
    for (size_t i = 1; i <= level; ++i)
        if (_levels[i].Pixels.empty()) _levels[i].MakeHalf(_levels[i - 1]);
    Atlas::Add(wanted.Width, wanted.Height, wanted.Pixels.data(), true, wanted.Picture);
    return wanted.Picture;
}

Vec2 Sprite::Size() {
    if (_levels.empty() || _levels[0].Width == 0) Load();
    return Vec2{float(_levels[0].Width), float(_levels[0].Height)} * (1 / std::max(PixelsPerUnit, 0.01f));
}

}  // namespace eng
