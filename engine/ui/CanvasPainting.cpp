// Turns a canvas' elements into vertices; only what has changed is written anew.
#include "engine/ui/Ui.h"

namespace eng {

uint8_t Canvas::AddClip(const Node& node, uint8_t outer) {
    if (_clips.size() == UiDrawList::kMaxClips) return outer;
    Vec2 min = node.Rect->Pivot * node.Size * -1;
    Sides grow = node.Mask->Grow;
    Box local{min - Vec2{grow.Left, grow.Bottom}, min + node.Size + Vec2{grow.Right, grow.Top}};
    Box area = BoxAround(node.Object->World(), local).Overlap(_clips[outer].Area);
    area.Max = {std::max(area.Min.x, area.Max.x), std::max(area.Min.y, area.Max.y)};
    _clips.push_back({area, node.Mask->Radius * ScaleOf(node.Object->World())});
    return uint8_t(_clips.size() - 1);
}

// What elements inherit from those above them.
void Canvas::Inherit() {
    _clips.assign(1, {{{0, 0}, _screen}});
    for (Node& node : _nodes) {
        Node* parent = node.Parent < 0 ? nullptr : &_nodes[size_t(node.Parent)];
        node.Alpha = parent ? parent->Alpha : 1;
        node.Visible = parent ? parent->Visible : _isInSight;
        node.Blocks = parent ? parent->Blocks : true;
        node.Clip = node.ClipBelow = parent ? parent->ClipBelow : uint8_t(0);
        if (node.Fade && node.Fade->IsLive()) {
            if (node.Fade->IgnoreParents) {
                node.Alpha = 1;
                node.Blocks = true;
            }
            node.Alpha *= std::clamp(node.Fade->Alpha, 0.0f, 1.0f);
            node.Blocks &= node.Fade->BlocksRays;
        }
        if (node.Nested && !node.Nested->IsLive()) node.Visible = false;
        if (node.Mask && node.Mask->IsLive()) node.ClipBelow = AddClip(node, node.Clip);
    }
}

// Letters are drawn for this size. It stays the same during pulses and other small scaling, which then only
// stretch the letters instead of drawing them anew in each frame.
static float PixelsPerUnit(float canvasScale, const Affine& world) {
    float extra = std::clamp(ScaleOf(world) / canvasScale, 0.1f, 20.0f);
    return canvasScale * std::pow(1.5f, std::round(std::log(extra) / std::log(1.5f)));
}

static bool IsSeen(const Box& box) {
    return box.Min.x < box.Max.x && box.Min.y < box.Max.y;
}

// Brings the node's mesh up to date. True when the vertices differ from those that were written last.
bool Canvas::Rebuild(Node& node, float scale) {
    eng::Graphic& graphic = *node.Graphic;
    const Affine& world = node.Object->World();
    bool isRebuilt = graphic.Rebuild(node.Size, node.Rect->Pivot, PixelsPerUnit(scale, world));
    Last.Rebuilt += isRebuilt;
    eng::Colour tint = graphic.Tint;
    tint.a *= node.Alpha;
    bool differs = isRebuilt || tint != node.Tint || node.World != world || node.PaintedClip != node.Clip;
    node.Tint = tint;
    node.World = world;
    node.PaintedClip = node.Clip;
    return differs;
}

void Canvas::Paint() {
    if (!IsRoot()) return;
    Inherit();
    float scale = ScaleFactor();
    Last = {int(_nodes.size()), 0, 0, 0};
    bool isAllNew = _clips.size() != List.Clips.size();
    if (_clips != List.Clips) List.Clips = _clips;  // no new vertices needed: they hold only a clip's index
    static std::vector<const Node*> changed;
    changed.clear();
    int first = 0;
    for (Node& node : _nodes) {
        int count = 0;
        eng::Graphic* graphic = node.Graphic;
        if (graphic && graphic->IsLive() && node.Visible && node.Alpha * graphic->Tint.a > 0.002f) {
            bool differs = Rebuild(node, scale);
            const UiMesh& mesh = graphic->Mesh;
            if (IsSeen(BoxAround(node.World, mesh.Bounds).Overlap(_clips[node.Clip].Area)))
                count = int(mesh.Vertices.size());
            if (differs && count > 0) changed.push_back(&node);  // elements out of sight have no vertices
            isAllNew |= node.Texture != mesh.Texture;
            node.Texture = mesh.Texture;
        }
        isAllNew |= node.First != first || node.Count != count;
        node.First = first;
        node.Count = count;
        first += count;
    }
    Last.Quads = first / 4;
    if (!isAllNew && changed.empty() && List.Vertices.size() == size_t(first)) return;
    static uint32_t version = 0;
    List.Version = ++version;  // unique, as a later canvas may lie at the same address
    List.Vertices.resize(size_t(first));
    if (isAllNew) return WriteAll();
    for (const Node* node : changed) Write(*node);
}

void Canvas::WriteAll() {
    List.Batches.clear();
    for (const Node& node : _nodes) {
        if (node.Count == 0) continue;
        Write(node);
        if (List.Batches.empty() || List.Batches.back().Texture != node.Texture)
            List.Batches.push_back({node.Texture, node.First / 4, 0});
        List.Batches.back().Quads += node.Count / 4;
    }
}

void Canvas::Write(const Node& node) {
    ++Last.Written;
    const Affine& world = node.World;
    Vec2 origin{world.t.x, world.t.y};
    bool isUpright = world.x.y == 0 && world.y.x == 0;
    if (isUpright && node.Graphic->SnapsToPixels()) origin = {std::round(origin.x), std::round(origin.y)};
    uint32_t tint = Pack(node.Tint);
    UiVertex* to = &List.Vertices[size_t(node.First)];
    for (const UiMesh::Vertex& v : node.Graphic->Mesh.Vertices)
        *to++ = {origin.x + world.x.x * v.At.x + world.y.x * v.At.y,
                 origin.y + world.x.y * v.At.x + world.y.y * v.At.y,
                 v.Uv.x,
                 v.Uv.y,
                 Multiply(v.Colour, tint),
                 uint8_t(v.Page),
                 node.Clip,
                 {}};
}

}  // namespace eng
