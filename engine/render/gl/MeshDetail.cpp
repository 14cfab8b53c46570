#include "engine/render/gl/MeshDetail.h"

#include <map>
#include <mutex>
#include <queue>
#include <unordered_map>

namespace eng {
namespace {

// The sum of squared distances to a set of planes, as a function of a point.
struct Quadric {
    double xx = 0, xy = 0, xz = 0, xw = 0, yy = 0, yz = 0, yw = 0, zz = 0, zw = 0, ww = 0;
    static Quadric Plane(Vec3 n, Vec3 through) {
        double x = n.x, y = n.y, z = n.z, w = -Dot(n, through);
        return {x * x, x * y, x * z, x * w, y * y, y * z, y * w, z * z, z * w, w * w};
    }
    Quadric& operator+=(const Quadric& q) {
        xx += q.xx;
        xy += q.xy;
        xz += q.xz;
        xw += q.xw;
        yy += q.yy;
        yz += q.yz;
        yw += q.yw;
        zz += q.zz;
        zw += q.zw;
        ww += q.ww;
        return *this;
    }
    double At(Vec3 p) const {
        double x = p.x, y = p.y, z = p.z;
        return x * x * xx + y * y * yy + z * z * zz + 2 * (x * y * xy + x * z * xz + y * z * yz) +
               2 * (x * xw + y * yw + z * zw) + ww;
    }
};

// Simplifies a mesh by moving one point after the other onto a neighbour, the least noticeable first.
class Simplifier {
public:
    // Appends to `vertices` those that it needs besides the mesh's own.
    Simplifier(const MeshData& mesh, std::vector<MeshVertex>& vertices, bool onlyShape)
        : _mesh(mesh), _onlyShape(onlyShape), _vertices(vertices) {
        Weld();
        FindPlanes();
        for (uint32_t point = 0; point < _points.size(); ++point) Consider(point);
    }

    size_t Left() const { return _left; }  // triangles

    void Reduce(float error) {
        // Several planes around a point add to a move's cost, so its square root is about twice the distance.
        double most = 4.0 * error * error;
        while (!_moves.empty() && _moves.top().Cost <= most) {
            Move move = _moves.top();
            _moves.pop();
            if (move.Version != _points[move.From].Version || !_points[move.To].IsThere) continue;
            LookAround(move.From);
            if (Narrowing(move.From, move.To)) DoMove(move.From, move.To);
        }
    }

    std::vector<uint32_t> Indices() const {
        std::vector<uint32_t> result;
        for (const Triangle& triangle : _triangles)
            if (triangle.IsThere) result.insert(result.end(), triangle.Vertex, triangle.Vertex + 3);
        return result;
    }

private:
    struct Triangle {
        uint32_t Point[3], Vertex[3];
        Vec3 Normal;      // as long as twice its area
        float Twice = 0;  // twice its area
        bool IsThere = true;
    };
    struct Point {
        Vec3 Place;
        Quadric Planes;
        std::vector<uint32_t> Triangles;
        uint32_t Version = 0;
        bool IsThere = true;
    };
    struct Move {
        double Cost;
        uint32_t From, To, Version;
        bool operator<(const Move& other) const { return Cost > other.Cost; }  // the cheapest comes first
    };

    static bool SameColour(const MeshVertex& a, const MeshVertex& b) {
        return std::equal(a.Colour.begin(), a.Colour.begin() + 3, b.Colour.begin());
    }

    // Corners at the same place are one point, whatever their colours and normals.
    void Weld() {
        std::unordered_map<uint64_t, uint32_t> known;
        std::vector<uint32_t> pointOf(_mesh.Vertices.size()), first;
        for (size_t i = 0; i < _mesh.Vertices.size(); ++i) {
            auto part = [](float v) { return uint64_t(int64_t(std::lround(v * 5000)) & 0x1fffff); };
            Vec3 p = _vertices[i].Position;
            uint64_t key = part(p.x) << 42 | part(p.y) << 21 | part(p.z);
            auto [found, isNew] = known.emplace(key, uint32_t(_points.size()));
            if (isNew) {
                _points.push_back({.Place = p});
                first.push_back(uint32_t(i));
            }
            pointOf[i] = found->second;
        }
        for (size_t i = 0; i + 2 < _mesh.Indices.size(); i += 3) {
            Triangle triangle;
            for (size_t k = 0; k < 3; ++k) {
                triangle.Vertex[k] = _mesh.Indices[i + k];
                triangle.Point[k] = pointOf[triangle.Vertex[k]];
                if (_onlyShape) triangle.Vertex[k] = first[triangle.Point[k]];
            }
            const uint32_t* p = triangle.Point;
            if (p[0] == p[1] || p[1] == p[2] || p[2] == p[0]) continue;
            for (uint32_t point : triangle.Point)
                _points[point].Triangles.push_back(uint32_t(_triangles.size()));
            _triangles.push_back(triangle);
        }
        for (Triangle& triangle : _triangles) Measure(triangle);
        _left = _triangles.size();
    }

    static Vec3 NormalOf(const Vec3 (&corners)[3]) {
        return Cross(corners[1] - corners[0], corners[2] - corners[0]);
    }
    void Measure(Triangle& t) const {
        t.Normal =
            NormalOf({_points[t.Point[0]].Place, _points[t.Point[1]].Place, _points[t.Point[2]].Place});
        t.Twice = Length(t.Normal);
    }

    // Each triangle counts as a plane. An edge that must stay, because the mesh ends or another colour begins
    // there, also counts as a wall that stands on it.
    void FindPlanes() {
        for (const Triangle& triangle : _triangles) {
            Vec3 normal = Normalized(triangle.Normal * 1e3f);
            Quadric plane = Quadric::Plane(normal, _points[triangle.Point[0]].Place);
            for (uint32_t point : triangle.Point) _points[point].Planes += plane;
            for (int k = 0; k < 3; ++k) {
                uint32_t a = triangle.Point[k], b = triangle.Point[(k + 1) % 3];
                if (!IsBorder(triangle, a, b)) continue;
                Vec3 along = _points[b].Place - _points[a].Place;
                Quadric wall = Quadric::Plane(Normalized(Cross(along, normal) * 1e3f), _points[a].Place);
                _points[a].Planes += wall;
                _points[b].Planes += wall;
            }
        }
    }
    // The back of a two-sided sheet doesn't count as a continuation of its front.
    bool IsBorder(const Triangle& triangle, uint32_t a, uint32_t b) const {
        bool goesOn = false;
        for (uint32_t other : _points[a].Triangles) {
            const Triangle& t = _triangles[other];
            if (&t == &triangle || std::find(t.Point, t.Point + 3, b) == t.Point + 3) continue;
            if (Dot(triangle.Normal, t.Normal) < -0.999f * triangle.Twice * t.Twice) continue;
            if (!_onlyShape && !SameColour(_vertices[t.Vertex[0]], _vertices[triangle.Vertex[0]]))
                return true;
            goesOn = true;
        }
        return !goesOn;
    }

    // Differences in shade and bones count too, as if they were distances.
    double CostOf(uint32_t from, uint32_t to) const {
        double cost = std::max(_points[from].Planes.At(_points[to].Place), 0.0);
        const MeshVertex &a = _vertices[VertexAt(from)], &b = _vertices[VertexAt(to)];
        if (!_onlyShape) {
            double shade = (a.Colour[3] - b.Colour[3]) / 255.0 * 0.5;
            cost += shade * shade;
        }
        if (a.Bone[0] != b.Bone[0]) cost += 0.0004;
        return cost;
    }
    uint32_t VertexAt(uint32_t point) const {
        const Triangle& t = _triangles[_points[point].Triangles.front()];
        return t.Vertex[std::find(t.Point, t.Point + 3, point) - t.Point];
    }

    // Puts the point's cheapest move into the queue.
    void Consider(uint32_t from) {
        Point& point = _points[from];
        ++point.Version;
        if (!point.IsThere || point.Triangles.empty()) return;
        LookAround(from);
        Move best{1e9, from, from, point.Version};
        _tried.clear();
        for (uint32_t t : point.Triangles)
            for (uint32_t to : _triangles[t].Point) {
                if (to == from || std::find(_tried.begin(), _tried.end(), to) != _tried.end()) continue;
                _tried.push_back(to);
                double cost = CostOf(from, to);
                if (cost >= best.Cost) continue;
                auto narrowing = Narrowing(from, to);
                if (!narrowing) continue;
                cost += 4 * *narrowing * *narrowing;  // else thin things would vanish
                if (cost < best.Cost) best = {cost, from, to, point.Version};
            }
        if (best.To != from) _moves.push(best);
    }

    void LookAround(uint32_t from) {
        _area = _longest = 0;
        for (uint32_t t : _points[from].Triangles) {
            _area += _triangles[t].Twice / 2;
            for (uint32_t point : _triangles[t].Point)
                _longest = std::max(_longest, Length(_points[point].Place - _points[from].Place));
        }
    }

    // How much thinner the move makes the part around the point. Call LookAround first. Empty when a triangle
    // would turn over or become a splinter.
    std::optional<double> Narrowing(uint32_t from, uint32_t to) const {
        float left = 0;
        for (uint32_t t : _points[from].Triangles) {
            const Triangle& triangle = _triangles[t];
            if (std::find(triangle.Point, triangle.Point + 3, to) != triangle.Point + 3) continue;
            Vec3 corners[3];
            for (int k = 0; k < 3; ++k)
                corners[k] = _points[triangle.Point[k] == from ? to : triangle.Point[k]].Place;
            Vec3 after = NormalOf(corners);
            float length = Length(after);
            if (Dot(triangle.Normal, after) <= 0.3f * triangle.Twice * length) return {};
            left += length / 2;
        }
        return std::max(_area - left, 0.f) / std::max(_longest, 1e-6f);
    }

    // The vertex at `to` that continues the surface which `old` belongs to.
    uint32_t Continue(uint32_t old, uint32_t to) {
        const MeshVertex vertex = _vertices[old];
        uint32_t best = ~0u;
        float closest = _onlyShape ? -2 : 0.95f;  // a flat side stays evenly lit
        for (uint32_t t : _points[to].Triangles) {
            const Triangle& triangle = _triangles[t];
            uint32_t candidate =
                triangle.Vertex[std::find(triangle.Point, triangle.Point + 3, to) - triangle.Point];
            const MeshVertex& other = _vertices[candidate];
            if (!_onlyShape && !SameColour(vertex, other)) continue;
            float same = Dot(vertex.Normal, other.Normal);
            if (same > closest) {
                closest = same;
                best = candidate;
            }
        }
        if (best != ~0u) return best;
        _vertices.push_back(vertex);
        _vertices.back().Position = _points[to].Place;
        return uint32_t(_vertices.size() - 1);
    }

    void DoMove(uint32_t from, uint32_t to) {
        Point &gone = _points[from], &stays = _points[to];
        std::vector<uint32_t> moved;
        for (uint32_t t : gone.Triangles) {
            Triangle& triangle = _triangles[t];
            if (std::find(triangle.Point, triangle.Point + 3, to) != triangle.Point + 3) {
                triangle.IsThere = false;
                --_left;
                for (uint32_t point : triangle.Point)
                    if (point != from) std::erase(_points[point].Triangles, t);
                continue;
            }
            moved.push_back(t);
        }
        for (uint32_t t : moved) {
            Triangle& triangle = _triangles[t];
            auto k = std::find(triangle.Point, triangle.Point + 3, from) - triangle.Point;
            triangle.Vertex[k] = Continue(triangle.Vertex[k], to);
            triangle.Point[k] = to;
            Measure(triangle);
        }
        stays.Triangles.insert(stays.Triangles.end(), moved.begin(), moved.end());
        stays.Planes += gone.Planes;
        gone.IsThere = false;
        gone.Triangles.clear();
        ++gone.Version;
        std::vector<uint32_t> near{to};
        for (uint32_t t : stays.Triangles)
            for (uint32_t point : _triangles[t].Point)
                if (std::find(near.begin(), near.end(), point) == near.end()) near.push_back(point);
        for (uint32_t point : near) Consider(point);
    }

    const MeshData& _mesh;
    bool _onlyShape;
    std::vector<MeshVertex>& _vertices;
    std::vector<Point> _points;
    std::vector<Triangle> _triangles;
    std::priority_queue<Move> _moves;
    size_t _left = 0;
    // Set by LookAround for its point.
    float _area = 0, _longest = 0;  // of its triangles together; distance to their farthest corner
    std::vector<uint32_t> _tried;   // neighbours
};

}  // namespace

static std::vector<MeshDetail> Simplify(const MeshData& mesh, std::vector<MeshVertex>& vertices,
                                        bool onlyShape) {
    constexpr size_t kFew = 40, kFewest = 4;  // triangles: not worth simplifying; nothing left to see
    constexpr float kWorth = 0.75f;           // the most triangles of a new form, as a part of the last one's
    std::vector<MeshDetail> details;
    size_t before = mesh.Indices.size() / 3;
    if (before < kFew) return details;
    Simplifier simplifier(mesh, vertices, onlyShape);
    for (float error : {0.006f, 0.01f, 0.015f, 0.023f, 0.035f, 0.05f, 0.075f, 0.15f}) {
        simplifier.Reduce(error);
        if (simplifier.Left() < kFewest) break;
        if (float(simplifier.Left()) > float(before) * kWorth) continue;
        before = simplifier.Left();
        details.push_back({error, simplifier.Indices()});
    }
    return details;
}

MeshDetails MakeDetails(const MeshData& mesh) {
    MeshDetails details;
    std::vector<MeshVertex> vertices = mesh.Vertices;
    details.Seen = Simplify(mesh, vertices, false);
    details.Shadow = Simplify(mesh, vertices, true);
    details.Added.assign(vertices.begin() + ptrdiff_t(mesh.Vertices.size()), vertices.end());
    return details;
}

static std::mutex gLock;
// The details of each mesh that was shown or prepared; empty once they were taken.
static std::map<std::weak_ptr<const MeshData>, std::optional<MeshDetails>, std::owner_less<>> gAhead;

void MakeDetailsAhead(const MeshRef& mesh) {
    {
        std::lock_guard lock(gLock);
        std::erase_if(gAhead, [](auto& one) { return one.first.expired(); });
        if (gAhead.contains(mesh)) return;
    }
    MeshDetails details = MakeDetails(*mesh);
    std::lock_guard lock(gLock);
    gAhead.emplace(mesh, std::move(details));
}

std::optional<MeshDetails> TakeDetails(const MeshRef& mesh) {
    std::lock_guard lock(gLock);
    return std::exchange(gAhead[mesh], std::nullopt);
}

}  // namespace eng
