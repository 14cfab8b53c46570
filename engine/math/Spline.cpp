/*
 * Computes a Catmull-Rom curve through points given in the object's own space, and moves objects
 * along it. t runs from 0 to 1 over the whole curve, with the same share for each piece however
 * long it is. Piece finds the points around a t; At, Tangent and Move build on it, while Length
 * and Nearest sample At. In each frame SplineWalker turns its speed into a distance, lets Move
 * turn that into a new t, and places its object there.
 */
#include "engine/math/Spline.h"

namespace eng {

DESCRIBE(Spline) {
    FIELDS(Points);
}
DESCRIBE(SplineWalker) {
    FIELDS(Spline, Speed, Acceleration, NormalizedT, LooksAhead, CompletedEvent);
    METHODS(Stop);
}

// The piece of the curve at t: its two ends with their neighbours, and the place between them.
struct Piece {
    Vec3 Before, From, To, After;
    float Part;

    // Needs two points or more, which the callers check. With 5 points, t = 0.6 gives 2.4: piece
    // 2, Part 0.4. At t = 1 the limit picks the last piece with Part 1, not one beyond the end.
    Piece(const std::vector<Vec3>& points, float t) {
        size_t last = points.size() - 1;
        float along = Clamp01(t) * float(last);
        size_t i = std::min(size_t(along), last - 1);
        Part = along - float(i);
        From = points[i];
        To = points[i + 1];
        // The first and last points lack a neighbour, so the piece is continued straight: from 0
        // to 3 it would be -3.
        Before = i ? points[i - 1] : From * 2 - To;
        After = i + 2 <= last ? points[i + 2] : To * 2 - From;
    }
    Vec3 Slope() const {  // twice the derivative within the piece
        float u = Part;
        return To - Before + (Before * 2 - From * 5 + To * 4 - After) * (2 * u) +
               (From * 3 - Before - To * 3 + After) * (3 * u * u);
    }
};

Vec3 Spline::At(float t) const {
    if (Points.size() < 2) return Points.empty() ? Obj().Position() : Obj().World().Point(Points[0]);
    Piece p(Points, t);
    float u = p.Part, uu = u * u, uuu = uu * u;
    Vec3 place = p.From * 2 + (p.To - p.Before) * u + (p.Before * 2 - p.From * 5 + p.To * 4 - p.After) * uu +
                 (p.From * 3 - p.Before - p.To * 3 + p.After) * uuu;
    // The sum above is twice the place, which keeps its factors whole.
    return Obj().World().Point(place * 0.5f);
}

Vec3 Spline::Tangent(float t) const {
    if (Points.size() < 2) return Obj().Forward();
    return Normalized(Obj().World().Direction(Piece(Points, t).Slope()));
}

float Spline::Move(float t, float distance, int steps) const {
    t = Clamp01(t);
    if (Points.size() < 2 || !std::isfinite(distance)) return t;
    steps = std::max(steps, 1);
    // Where the curve turns back, its slope is 0, and the next step would lead metres ahead.
    constexpr float kLeastSlope = 0.2f;
    float pieces = float(Points.size() - 1);
    for (int i = 0; i < steps; ++i) {
        Piece p(Points, t);
        float slope = eng::Length(Obj().World().Direction(p.Slope() * 0.5f));
        float straight = eng::Length(Obj().World().Direction(p.To - p.From));
        // The slope is per piece, so it is multiplied by their number: 5 metres in each of 4
        // pieces make 20, and a distance of 1 moves t by 0.05. Measuring anew in each step follows
        // the changing slope.
        float metres = std::max(slope, straight * kLeastSlope) * pieces;  // for the whole range of t
        t = Clamp01(t + Divide(distance / float(steps), std::max(metres, 1e-4f)));
    }
    return t;
}

float Spline::Length(float from, float to, int steps) const {
    float sum = 0;
    Vec3 last = At(from);
    for (int i = 1; i <= steps; ++i) {
        // Straight lines between samples cut the bends, so the sum is at most the true length and
        // comes closer with more steps.
        Vec3 next = At(Lerp(from, to, float(i) / float(steps)));
        sum += eng::Length(next - last);
        last = next;
    }
    return sum;
}

float Spline::Nearest(Vec3 point, int samples, int passes, float reach) const {
    float best = 0, least = SquaredDistance(At(0), point);
    auto look = [&](float from, float to, int count) {
        for (int i = 0; i <= count; ++i) {
            float t = Clamp01(Lerp(from, to, float(i) / float(count))),
                  distance = SquaredDistance(At(t), point);
            if (distance < least) {
                least = distance;
                best = t;
            }
        }
    };
    look(0, 1, std::max(samples, 1));
    // The first look covers the whole curve, and each pass then looks around the best place so
    // far, with a fifth of the reach before. The reach is at least the gap between two samples, so
    // that nothing between them is left out.
    for (reach = std::max(reach, 1 / float(std::max(samples, 1))); passes > 0; --passes, reach *= 0.2f)
        look(best - reach, best + reach, 10);
    return best;
}

float SplineWalker::SpeedNow() {
    if (Acceleration <= 0) return Speed;
    constexpr float kLast = 0.1f;  // so that it does arrive
    constexpr int kSteps = 10;
    // The highest speed from which Acceleration can still stop in the length left: with 9 metres
    // and an acceleration of 2 it is 6, plus kLast.
    float braking = std::sqrt(2 * Acceleration * Spline->Length(NormalizedT, 1, kSteps)) + kLast;
    _speed = std::min(MoveToward(_speed, Speed, Acceleration * Time::Delta), braking);
    return _speed;
}

void SplineWalker::Begin(Ref<::eng::Spline> spline) {
    SetEnabled(false);
    NormalizedT = 0;
    Spline = spline;
    SetEnabled(true);
}

void SplineWalker::OnFrame() {
    if (!Spline || Time::Delta <= 0) return;
    NormalizedT = Spline->Move(NormalizedT, SpeedNow() * Time::Delta);
    Obj().SetPosition(Spline->At(NormalizedT));
    // A zero tangent has no direction, so the object keeps its rotation.
    if (Vec3 ahead = Spline->Tangent(NormalizedT); LooksAhead && ahead != Vec3{})
        Obj().SetRotation(LookRotation(ahead));
    bool isAtEnd = NormalizedT >= 1;
    // Invoked only on arrival, not in each frame spent at the end; a frame before the end arms it
    // again.
    if (std::exchange(_isCompleted, isAtEnd) != isAtEnd && isAtEnd) CompletedEvent.Invoke();
}

}  // namespace eng
