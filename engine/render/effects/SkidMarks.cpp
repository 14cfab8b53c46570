/*
 * Keeps marks in a ring and draws a stain between each mark and the one before it in its track.
 * Add returns a running number that the caller passes back to continue the track.
 */
#include "engine/render/effects/SkidMarks.h"

namespace eng {

DESCRIBE(SkidMarks) {
    FIELDS(Tint, Most, Lifetime);
}

const SkidMarks::Mark* SkidMarks::Find(int number) const {
    int count = int(_marks.size());
    // With Most 256 and _next 300, numbers 44 to 299 are found; number 299 lies at index 43.
    return number < 0 || number >= _next || number < _next - count ? nullptr : &_marks[size_t(number % Most)];
}

int SkidMarks::Add(Vec3 position, Vec3 normal, float opacity, int last, float size) {
    constexpr float kStep = 0.3f;  // metres
    const Mark* before = Find(last);
    if (before && SquaredDistance(before->Position, position) < kStep * kStep) return last;
    // With a single place, each mark would overwrite the one it continues.
    Most = std::max(Most, 2);
    Mark mark{position, normal, opacity, size, last, Time::Now};
    if (int(_marks.size()) < Most) _marks.push_back(mark);
    else _marks[size_t(_next % Most)] = mark;
    return _next++;
}

void SkidMarks::Draw(Frame& frame) {
    constexpr float kDepth = 0.3f, kOverlap = 1.25f;  // metres; marks overlap because their ends are soft
    for (const Mark& mark : _marks) {
        const Mark* before = Find(mark.Before);
        float rest = Lifetime > 0 ? 1 - Progress(float(Time::Now - mark.Time), Lifetime) : 1;
        // The first mark of a track draws nothing by itself, nor does one whose predecessor was
        // overwritten.
        if (!before || rest <= 0) continue;
        Vec3 along = mark.Position - before->Position, aside = Normalized(Cross(mark.Normal, along));
        Colour tint = Tint;
        tint.a *= rest * (mark.Opacity + before->Opacity) / 2;
        frame.Stains.push_back({{aside * mark.Size, along * kOverlap, mark.Normal * -kDepth,
                                 (mark.Position + before->Position) * 0.5f},
                                tint});
    }
}

}  // namespace eng
