/*
 * Gathers the triangles of all meshes as faces in world space, then searches them for pairs that
 * overlap in nearly the same plane. Faces are grouped by rounded normal and height, so that only
 * one group and the next above it are compared: laid flat, sorted along one axis and clipped
 * against each other. What passes is dropped if a ray from just in front of it shows that it is
 * inside of something, else it is added to the total of its two meshes. The constructor must
 * finish the face list before the search, since groups and flat faces keep pointers into it.
 */
#include "game/dev/checks/FlickerCheck.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <unordered_map>

using namespace eng;

namespace {

constexpr float kApart = 0.0015f;     // metres between two planes that a depth buffer can tell apart
constexpr float kLeastArea = 0.002f;  // square metres; nobody notices smaller ones
constexpr int kLeastContrast = 14;    // of 255; nobody notices smaller differences in colour
// More than kApart, so that the ray starts beyond both faces of a pair and cannot be stopped by
// either.
constexpr float kFront = 0.004f;      // metres in front of a face, where the search for what hides it begins

struct Face {
    Vec3 Corners[3], Normal;
    float Height;  // of its plane above the origin, along the normal
    size_t Mesh;
    std::array<int, 3> Colour;  // the average of its corners, with their shade
    bool LiesOnGround;          // it is its mesh's underside, which nobody sees
};

using Polygon = std::vector<Vec2>;

// The part of a polygon that is to the left of a line.
Polygon CutBy(const Polygon& shape, Vec2 from, Vec2 to) {
    Polygon left;
    auto side = [&](Vec2 p) { return (to.x - from.x) * (p.y - from.y) - (to.y - from.y) * (p.x - from.x); };
    for (size_t i = 0; i < shape.size(); ++i) {
        Vec2 a = shape[i], b = shape[(i + 1) % shape.size()];
        float sideA = side(a), sideB = side(b);
        if (sideA >= 0) left.push_back(a);
        // An edge that crosses the line adds the crossing point: with sides 2 and -1 it is 2/3 of
        // the way from a to b. The signs differ here, so the divisor is not zero.
        if ((sideA >= 0) != (sideB >= 0)) left.push_back(a + (b - a) * (sideA / (sideA - sideB)));
    }
    return left;
}

float AreaOf(const Polygon& shape) {
    float twice = 0;
    for (size_t i = 0; i < shape.size(); ++i) {
        Vec2 a = shape[i], b = shape[(i + 1) % shape.size()];
        twice += a.x * b.y - a.y * b.x;
    }
    return twice / 2;
}

// Axes for looking at the faces of one plane in two dimensions.
struct Plane {
    Vec3 Right, Up;

    // The first axis comes from a cross product with world up, or with x if the normal is within
    // about 26 degrees of vertical, where that product would shrink towards zero.
    explicit Plane(Vec3 normal)
        : Right(Normalized(Cross(std::fabs(normal.y) < 0.9f ? Vec3{0, 1, 0} : Vec3{1, 0, 0}, normal))),
          Up(Cross(normal, Right)) {}
};

struct FlatFace {
    Polygon Shape;
    Vec2 Low, High;
    const Face* Of;
    bool IsOwn;

    FlatFace(const Face& face, const Plane& plane, bool isOwn) : Of(&face), IsOwn(isOwn) {
        for (Vec3 corner : face.Corners) Shape.push_back({Dot(corner, plane.Right), Dot(corner, plane.Up)});
        // CutBy keeps what is left of each edge, so the corners must run counterclockwise, which
        // is where AreaOf is positive.
        if (AreaOf(Shape) < 0) std::swap(Shape[1], Shape[2]);
        Low = High = Shape[0];
        for (Vec2 corner : Shape) {
            Low = {std::min(Low.x, corner.x), std::min(Low.y, corner.y)};
            High = {std::max(High.x, corner.x), std::max(High.y, corner.y)};
        }
    }
};

class Finder {
public:
    Finder(const std::vector<SeenMesh>& meshes, FlickerBetween between) : _between(between) {
        for (size_t i = 0; i < meshes.size(); ++i) AddFaces(meshes[i], i);
    }

    std::vector<Flicker> Find() {
        // Groups faces by their plane's normal and height; the next group may have the other face of a pair.
        std::unordered_map<uint64_t, std::vector<const Face*>> planes;
        for (const Face& face : _faces) planes[KeyOf(face, 0)].push_back(&face);
        for (auto& [key, faces] : planes) {
            std::vector<const Face*> all = faces;
            // Heights less than a step apart may round to neighbouring keys: 0.0007 gives 0 and
            // 0.0021 gives 1. Looking only upwards is enough, as the lower group finds the pair.
            // It needs find, because operator[] could add groups during the loop.
            if (auto next = planes.find(KeyOf(*faces[0], 1)); next != planes.end())
                all.insert(all.end(), next->second.begin(), next->second.end());
            LookAt(all, faces.size());
        }
        std::vector<Flicker> found;
        for (auto& [pair, flicker] : _found) found.push_back(flicker);
        return found;
    }

private:
    static uint64_t KeyOf(const Face& face, int above) {
        auto part = [](float value, float step) { return uint64_t(int64_t(std::lround(value / step))); };
        // Packs 8 bits for each part of the normal and 40 for the height. A part of the normal
        // rounds to -50 to 50, so the low byte keeps it distinct; a height step of -1 plus 1 wraps
        // to 0.
        return (part(face.Normal.x, 0.02f) & 0xff) << 56 | (part(face.Normal.y, 0.02f) & 0xff) << 48 |
               (part(face.Normal.z, 0.02f) & 0xff) << 40 |
               ((part(face.Height, kApart) + uint64_t(above)) & 0xffffffffff);
    }

    void AddFaces(const SeenMesh& seen, size_t index) {
        const MeshData& mesh = *seen.Mesh;
        float lowest = 1e9f;
        for (const MeshVertex& vertex : mesh.Vertices)
            lowest = std::min(lowest, seen.Place.Point(vertex.Position).y);
        for (size_t i = 0; i + 2 < mesh.Indices.size(); i += 3) {
            Face face{.Mesh = index, .Colour = {}};
            for (size_t k = 0; k < 3; ++k) {
                const MeshVertex& vertex = mesh.Vertices[mesh.Indices[i + k]];
                face.Corners[k] = seen.Place.Point(vertex.Position);
                for (size_t c = 0; c < 3; ++c)
                    face.Colour[c] += vertex.Colour[c] * vertex.Colour[3] / 255 / 3;
            }
            Vec3 across = Cross(face.Corners[1] - face.Corners[0], face.Corners[2] - face.Corners[0]);
            if (Length(across) < 1e-6f) continue;
            face.Normal = Normalized(across);
            face.Height = Dot(face.Normal, face.Corners[0]);
            face.LiesOnGround = face.Normal.y < -0.99f && face.Corners[0].y < lowest + 0.05f;
            _faces.push_back(face);
        }
    }

    // Compares each of the first `own` faces with every later one.
    void LookAt(const std::vector<const Face*>& faces, size_t own) {
        if (faces.size() < 2) return;
        Plane plane(faces[0]->Normal);
        std::vector<FlatFace> flats;
        for (size_t i = 0; i < faces.size(); ++i) flats.emplace_back(*faces[i], plane, i < own);
        // Once sorted, the inner loop can stop at the first face that begins beyond the current
        // one. Sorting mixes both groups, hence IsOwn; pairs from the next group alone wait for
        // its turn.
        std::sort(flats.begin(), flats.end(), [](auto& a, auto& b) { return a.Low.x < b.Low.x; });
        for (size_t i = 0; i < flats.size(); ++i)
            for (size_t k = i + 1; k < flats.size() && flats[k].Low.x < flats[i].High.x; ++k)
                if (flats[i].IsOwn || flats[k].IsOwn) Compare(flats[i], flats[k], plane);
    }

    void Compare(const FlatFace& a, const FlatFace& b, const Plane& plane) {
        if (a.Low.y >= b.High.y || b.Low.y >= a.High.y || !Counts(*a.Of, *b.Of)) return;
        Polygon both = a.Shape;
        for (size_t side = 0; side < 3 && !both.empty(); ++side)
            both = CutBy(both, b.Shape[side], b.Shape[(side + 1) % 3]);
        float area = both.empty() ? 0 : AreaOf(both);
        if (area < kLeastArea) return;
        Vec2 middle;
        for (Vec2 corner : both) middle = middle + corner * (1 / float(both.size()));
        Vec3 at = plane.Right * middle.x + plane.Up * middle.y;
        // The two axes give only a point in the plane through the origin; this moves it along the
        // normal up to the face.
        at = at + a.Of->Normal * (a.Of->Height - Dot(a.Of->Normal, at));
        // Neighbouring groups can hold planes almost two steps apart, such as -0.0007 and 0.0022,
        // so the real distance is measured at the middle of the overlap.
        if (std::fabs(Dot(b.Of->Normal, at) - b.Of->Height) < kApart) Note(*a.Of, *b.Of, at, area);
    }

    bool Counts(const Face& a, const Face& b) const {
        if ((a.Mesh == b.Mesh) != (_between == FlickerBetween::OwnFaces)) return false;
        if (a.LiesOnGround || b.LiesOnGround || Dot(a.Normal, b.Normal) < 0.9999f) return false;
        int contrast = 0;
        for (size_t c = 0; c < 3; ++c) contrast = std::max(contrast, std::abs(a.Colour[c] - b.Colour[c]));
        return contrast >= kLeastContrast;
    }

    void Note(const Face& a, const Face& b, Vec3 at, float area) {
        if (IsHidden(at + a.Normal * kFront, a.Normal)) return;
        auto pair = std::minmax(a.Mesh, b.Mesh);
        auto [place, isNew] = _found.try_emplace(pair, Flicker{pair.first, pair.second, at, 0});
        if (area > _worst[pair]) {
            _worst[pair] = area;
            place->second.At = at;
        }
        place->second.Area += area;
    }

    // True inside of something: there the first face on the way out is seen from behind.
    bool IsHidden(Vec3 from, Vec3 way) const {
        // Tilted a little, so that the ray from an upright or level face doesn't run along the
        // planes and edges of boxes beside it.
        way = Normalized(way + Vec3{0.013f, 0.017f, 0.011f});
        float nearest = 1e9f;
        bool isInside = false;
        for (const Face& face : _faces) {
            float slope = Dot(face.Normal, way);
            if (std::fabs(slope) < 1e-5f) continue;
            float far = (face.Height - Dot(face.Normal, from)) / slope;
            if (far <= 0 || far >= nearest) continue;
            Vec3 hit = from + way * far;
            bool isIn = true;
            for (size_t k = 0; k < 3 && isIn; ++k)
                isIn = Dot(Cross(face.Corners[(k + 1) % 3] - face.Corners[k], hit - face.Corners[k]),
                           face.Normal) >= 0;
            if (isIn) {
                nearest = far;
                // Overwritten by each nearer hit, so the nearest face decides; with no hit the
                // place is in the open.
                isInside = slope > 0;
            }
        }
        return isInside;
    }

    FlickerBetween _between;
    std::vector<Face> _faces;
    std::map<std::pair<size_t, size_t>, Flicker> _found;
    std::map<std::pair<size_t, size_t>, float> _worst;
};

}  // namespace

std::vector<Flicker> FindFlicker(const std::vector<SeenMesh>& meshes, FlickerBetween between) {
    return Finder(meshes, between).Find();
}
