// How large a canvas and its elements are, and where they stand.
#include "engine/render/camera/Camera.h"
#include "engine/ui/Lens.h"
#include "engine/ui/Ui.h"

namespace eng {

// The list is shared and valid only until the next call. Nodes lie parent first, and End is the
// index after a node's last descendant: if node 0 ends at 5, node 1 at 3 and node 3 at 4, the
// children of node 0 are 1, 3 and 4.
const LayoutGroup::Children& Canvas::ChildrenOf(size_t node) {
    static LayoutGroup::Children children;
    children.clear();
    for (size_t i = node + 1; i < size_t(_nodes[node].End); i = size_t(_nodes[i].End))
        if (!_nodes[i].Item || !_nodes[i].Item->Ignore) children.push_back(&_nodes[i]);
    return children;
}

LayoutSize Canvas::Measure(size_t index, int axis) {
    const Node& node = _nodes[index];
    LayoutSize want;
    // A live group decides before a graphic. For heights the width passed is that of this round;
    // for widths it is still the one from before.
    if (node.Group && node.Group->IsLive()) want = node.Group->Measure(axis, node.Size.x, ChildrenOf(index));
    else if (node.Graphic && node.Graphic->IsLive()) want = node.Graphic->Measure(axis, node.Size.x);
    if (node.Item) {
        auto replace = [](float& value, float by) {
            // Negative means not set, so that 0 can be asked for.
            if (by >= 0) value = by;
        };
        replace(want.Preferred, node.Item->PreferredSize[axis]);
        replace(want.Min, node.Item->MinSize[axis]);
        replace(want.Flexible, node.Item->FlexibleSize[axis]);
    }
    want.Preferred = std::max(want.Preferred, want.Min);
    return want;
}

// From the bottom up.
void Canvas::MeasureNodes(int axis) {
    // Children have higher indices, so their wishes are ready when the parent's group is measured.
    for (size_t i = _nodes.size(); i-- > 0;)
        if (_nodes[i].Measured) _nodes[i].Want[axis] = Measure(i, axis);
}

// From the top down; true when a width turned out to depend on a height, so that all must be done again.
bool Canvas::SizeNodes(int axis) {
    bool isWidthNew = false;
    for (size_t i = 0; i < _nodes.size(); ++i) {
        Node& node = _nodes[i];
        UiRect& rect = *node.Rect;
        Vec2 parent = node.Parent < 0 ? Vec2{} : _nodes[size_t(node.Parent)].Size;
        Vec2 span = (rect.AnchorMax - rect.AnchorMin) * parent;
        // With a span of 100 and a preferred size of 130, the offset becomes 30 and the size 130.
        if (node.Fit && node.Fit->IsLive() && (axis == 0 ? node.Fit->Width : node.Fit->Height))
            rect.SizeOffset[axis] = node.Want[axis].Preferred - span[axis];
        node.Size[axis] = span[axis] + rect.SizeOffset[axis];
        // The aspect needs both sizes, so it waits for the height. It may then change the width,
        // from which the children have already got theirs.
        if (axis == 1 && node.Aspect && node.Aspect->IsLive() && node.Parent >= 0) {
            Vec2 size = node.Aspect->Correct(node.Size, parent);
            isWidthNew |= std::abs(size.x - node.Size.x) > 0.01f;
            rect.SizeOffset = size - span;
            node.Size = size;
        }
        if (node.Group && node.Group->IsLive()) node.Group->Arrange(axis, node.Size, ChildrenOf(i));
    }
    return isWidthNew;
}

void Canvas::PlaceOnScreen(Vec2 screen) {
    float scale = ScaleFactor();
    UiRect& own = *_nodes[0].Rect;
    own.AnchorMin = own.AnchorMax = own.Pivot = {0.5f, 0.5f};
    own.SizeOffset = screen * (1 / scale);
    // The canvas may have a parent in the world, with any place and rotation.
    constexpr float kSeen = 0.01f;  // pixels
    Vec3 centre{screen.x / 2, screen.y / 2, 0};
    if (Length(Obj().Position() - centre) > kSeen) Obj().SetPosition(centre);
    bool isTurned = Obj().Right().x < 0.999999f || Obj().Up().y < 0.999999f;
    if (isTurned) Obj().SetRotation({});
    if (Obj().LocalScale() != Vec3{scale, scale, scale}) Obj().SetLocalScale({scale, scale, scale});
}

// Its elements are placed in pixels like all others, so the canvas moves to its parent's place on the screen.
void Canvas::PlaceInWorld() {
    const Camera* camera = Camera::Main();
    const SceneObject* anchor = Obj().Parent();
    // Stays false if the anchor can't be shown; Inherit then hides the elements, while their sizes
    // are still worked out.
    _isInSight = false;
    if (!camera || !anchor) return;
    Vec3 point = anchor->Position(), seen = camera->ToScreen(point);
    if (seen.z < camera->Near || Lens::Hides({seen.x, seen.y})) return;
    _isInSight = true;
    Vec3 above = camera->ToScreen(point + camera->Obj().Up());
    // One world unit on the screen makes 100 canvas units: if it spans 50 pixels, the scale is
    // 0.5.
    float scale = std::hypot(above.x - seen.x, above.y - seen.y) * 0.01f;
    Obj().SetPosition({seen.x, seen.y, 0});
    Obj().SetRotation({});
    Vec3 around = anchor->Scale();
    // The parent's scale is multiplied in again later, so it is divided out here.
    Obj().SetLocalScale({scale / around.x, scale / around.y, 1});
}

void Canvas::Arrange(Vec2 screen) {
    if (!IsRoot() || _nodes.empty()) return;
    _screen = screen;
    _arranged = true;
    if (InWorld) PlaceInWorld();
    else PlaceOnScreen(screen);

    // Widths come first, as heights may depend on them. A further round runs only when an aspect
    // changed a width, and three are the limit if it does not settle.
    for (int round = 0; round < 3; ++round) {
        MeasureNodes(0);
        SizeNodes(0);
        MeasureNodes(1);
        if (!SizeNodes(1)) break;
    }
    for (size_t i = 1; i < _nodes.size(); ++i) {
        const Node& parent = _nodes[size_t(_nodes[i].Parent)];
        _nodes[i].Rect->Place(parent.Size, parent.Rect->Pivot);
    }
}

}  // namespace eng
