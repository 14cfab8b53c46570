/*
 * Packs pictures into square pages, left to right on shelves, and queues their pixels while a
 * renderer is drawing. When the last page is full everything is dropped and the epoch rises, which
 * tells holders of an AtlasPicture that their coordinates are outdated.
 */
#include "engine/ui/pictures/Atlas.h"

#include <cstring>

#include "engine/core/PerRun.h"

namespace eng {

struct Page {
    int X = 0, Y = 0, ShelfHeight = 0;  // where the next picture goes
};
static PerRun<std::vector<Page>> gPages;
static PerRun<std::vector<Atlas::Piece>> gNew;
static int gEpoch = 0;  // keeps counting from run to run
static int gRenderers = 0;

int Atlas::Pages() {
    if (gPages->empty()) Clear();
    return int(gPages->size());
}
int Atlas::Epoch() {
    // Makes the first page if needed, so the result is at least 1 and differs from the 0 in a new
    // MadeFor.
    Pages();
    return gEpoch;
}

void Atlas::Clear() {
    ++gEpoch;
    gNew->clear();
    gPages->clear();
    // The page must exist before Add, which would otherwise come back here through Pages. The
    // white patch comes first and so gets the same place in each epoch.
    gPages->emplace_back();
    AtlasPicture white;
    uint8_t pixels[4 * 4 * 4];
    std::memset(pixels, 255, sizeof pixels);
    Add(4, 4, pixels, false, white);
}

// ---- For the renderer
std::vector<Atlas::Piece> Atlas::TakeNew() {
    return std::exchange(*gNew, {});
}
void Atlas::BeginDrawing() {
    // Counted before Clear, so that the white patch is queued too. Pictures added while nobody
    // drew left no pixels, and the new epoch outdates them.
    ++gRenderers;
    Clear();
}
void Atlas::EndDrawing() {
    --gRenderers;
}

// ---- Pictures
// Adds a border of one pixel, which is transparent or repeats the edge.
static std::vector<uint8_t> WithEdge(int width, int height, const uint8_t* rgba, bool bleed) {
    size_t row = size_t(width + 2) * 4;
    std::vector<uint8_t> pixels(row * size_t(height + 2));
    auto copyRow = [&](int from, int to) {
        uint8_t* line = &pixels[size_t(to) * row + 4];
        const uint8_t* source = rgba + size_t(from) * size_t(width) * 4;
        std::memcpy(line, source, size_t(width) * 4);
        if (bleed) {
            std::memcpy(line - 4, source, 4);
            std::memcpy(line + width * 4, source + (width - 1) * 4, 4);
        }
    };
    for (int y = 0; y < height; ++y) copyRow(y, y + 1);
    if (bleed) {
        // Copied with their side pixels, these rows fill the corners as well.
        copyRow(0, 0);
        copyRow(height - 1, height + 1);
    }
    return pixels;
}

bool Atlas::Add(int width, int height, const uint8_t* rgba, bool bleed, AtlasPicture& picture) {
    int fullWidth = width + 2, fullHeight = height + 2;
    if (fullWidth > kSide || fullHeight > kSide) return false;
    int last = Pages() - 1;
    Page& page = (*gPages)[size_t(last)];
    if (page.X + fullWidth > kSide) {
        page.X = 0;
        page.Y += page.ShelfHeight;
        page.ShelfHeight = 0;
    }
    // Either branch may invalidate `page`, so the picture is added afresh.
    if (page.Y + fullHeight > kSide) {
        if (last + 1 == kMaxPages) Clear();
        else gPages->emplace_back();
        return Add(width, height, rgba, bleed, picture);
    }
    if (gRenderers > 0)
        gNew->push_back({last, page.X, page.Y, fullWidth, fullHeight, WithEdge(width, height, rgba, bleed)});
    constexpr float kTexel = 1.0f / kSide;
    float left = float(page.X + 1), top = float(page.Y + 1);
    picture = {{Vec2{left, top + float(height)} * kTexel, Vec2{left + float(width), top} * kTexel},
               uint8_t(last),
               gEpoch};  // Min is the lower left corner
    // The white patch of 4 pixels takes 6, so the next picture starts at X = 6.
    page.X += fullWidth;
    page.ShelfHeight = std::max(page.ShelfHeight, fullHeight);
    return true;
}

}  // namespace eng
