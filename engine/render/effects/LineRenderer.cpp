#include "engine/render/effects/LineRenderer.h"

#include "engine/core/World.h"
#include "engine/core/log/Log.h"

namespace eng {

DESCRIBE(LineRenderer) {
    FIELDS(Points, InObjectSpace, Width, StartColour, EndColour, Tint, Glow);
}

void LineRenderer::Draw(Frame& frame) {
    if (Points.size() < 2) return;
    float step = 1 / float(Points.size() - 1);
    auto place = [&](size_t i) { return InObjectSpace ? Obj().World().Point(Points[i]) : Points[i]; };
    auto colour = [&](size_t i) { return Tint * Lerp(StartColour, EndColour, float(i) * step); };
    for (size_t i = 1; i < Points.size(); ++i)
        frame.Lines.push_back({place(i - 1), place(i), Width, colour(i - 1), colour(i), Glow});
}

}  // namespace eng
