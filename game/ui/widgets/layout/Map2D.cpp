#include "game/ui/widgets/layout/Map2D.h"

#include "engine/ui/Canvas.h"

namespace Zemko::Map2DView {

DESCRIBE(Map2DContentRoot) {
    FIELDS(MapView, StartScale, MinScale, MaxScale, ClampFilled);
    NEEDS(MapView);
    METHODS(Init, SetMapImage, Scale, Move, MoveTo, ApplyScale);
}
DESCRIBE(Map2DPoint) {}
DESCRIBE(Map2DView) {
    FIELDS(ContentRoot);
    NEEDS(ContentRoot);
}
DESCRIBE(Map2DControl) {
    FIELDS(Scroll, MoveOffsetEvent, ScaleOffsetEvent, RotateEvent, ClickEvent, Touches);
    NEEDS(Scroll);
}

// ---- The picture in its window
void Map2DContentRoot::Init() {
    _originalSize = Picture().Size();
    _childPositions.clear();
    for (SceneObject* child : MapView->Obj().Children())
        if (auto rect = child->GetComponent<UiRect>()) _childPositions[rect.Key()] = rect->Position;
    ApplyScale(StartScale);
}

void Map2DContentRoot::SetMapImage(Ref<Texture> image) {
    if (!image) return LogError(*this, "Image is null");
    image->ShownId();  // loads the texture, so that its size is known
    MapView->Texture = image;
    Picture().Position = {};
    _originalSize = {float(image->Width), float(image->Height)};
    Picture().SetSize(_originalSize);
    ScaleValue = 1;
}

void Map2DContentRoot::ApplyScale(float newScale) {
    float scale = std::max(std::min(newScale, MaxScale), MinScale);
    Vec2 size = Picture().Size(), window = Obj().GetComponent<UiRect>()->Size();
    int axis = (ClampFilled ? size.x < size.y : size.x > size.y) ? 0 : 1;
    if (_originalSize[axis] > 0 && window[axis] > scale * _originalSize[axis])
        scale = window[axis] / _originalSize[axis];
    ScaleValue = scale;
    Picture().SetSize(_originalSize * scale);
    for (SceneObject* child : MapView->Obj().Children()) {
        auto rect = child->GetComponent<UiRect>();
        if (auto known = _childPositions.find(rect.Key()); rect && known != _childPositions.end())
            rect->Position = known->second * scale;
    }
}

void Map2DContentRoot::ApplyPosition(Vec2 newPosition) {
    Vec2 size = Picture().Size(), window = Obj().GetComponent<UiRect>()->Size();
    for (int axis : {0, 1}) {
        float room = (size[axis] - window[axis]) / 2;
        if (!ClampFilled && size[axis] <= window[axis]) room = 0;
        newPosition[axis] = std::max(std::min(newPosition[axis], room), -room);
        if (size.x < size.y && size[axis] <= window[axis]) newPosition[axis] = 0;
    }
    Picture().Position = newPosition;
}

void Map2DContentRoot::Scale(Vec2 pointOnScreen, float delta) {
    float before = ScaleValue;
    Vec2 offset = Picture().ToLocal(pointOnScreen);
    ApplyScale(before + before * delta);
    ApplyPosition(Picture().Position - offset * ((ScaleValue - before) / before));
}

void Map2DContentRoot::Move(Vec2 delta) {
    ApplyPosition(Picture().Position + delta);
}

void Map2DContentRoot::SetPointPosition(Ref<UiRect> point, Vec2 anchoredPosition) {
    if (auto known = _childPositions.find(point.Key()); known != _childPositions.end())
        known->second = anchoredPosition;
    point->Position = anchoredPosition * ScaleValue;
}

// ---- Markers
Map2DPoint& Map2DView::AddPoint(Map2DPoint& point, Vec2 anchoredPosition) {
    _points.push_back(&point);
    point.SetMap(this);
    point.SetPosition(anchoredPosition);
    return point;
}
void Map2DView::RemovePoint(Map2DPoint& point) {
    std::erase(_points, Ref<Map2DPoint>(&point));
    point.RemoveFromMap();
}

void Map2DPoint::SetMap(Ref<Map2DView> map) {
    if (Map) Map->RemovePoint(*this);
    Map = map;
    if (Map) {
        Obj().SetParent(&Map->ContentRoot->MapView->Obj());
        Obj().SetLocalScale({1, 1, 0});
    }
    OnSetMap();
}
void Map2DPoint::RemoveFromMap() {
    if (!Map) return;
    Map = nullptr;
    Obj().SetParent(nullptr);
    OnRemoveFromMap();
}
void Map2DPoint::SetPosition(Vec2 anchoredPosition) {
    Map->ContentRoot->SetPointPosition(Obj().GetComponent<UiRect>(), anchoredPosition);
}

// ---- Fingers
void Map2DControl::OnCreated() {
    MoveOffsetEvent.Add(Scroll.Get(), &Map2DContentRoot::Move);
    ScaleOffsetEvent.Add(Scroll.Get(), &Map2DContentRoot::Scale);
}

void Map2DControl::OnFrame() {
    if (Touches.Fingers().size() > 1) _cancelClick = true;
    float pinch = Touches.Pinch();
    if (!NearlyEqual(pinch, 1)) ScaleOffsetEvent.Invoke(Touches.Centre(), pinch - 1);
    RotateEvent.Invoke(Touches.Twist());
}

void Map2DControl::OnDrag(const PointerEvent& e) {
    constexpr size_t kMostFingers = 2;
    _dragged = true;
    auto canvas = Obj().GetComponentInParent<Canvas>();
    float pixels = canvas ? canvas->ScaleFactor() : 1;
    if (Touches.Fingers().size() <= kMostFingers) MoveOffsetEvent.Invoke(e.Movement * (1 / pixels));
}

void Map2DControl::OnPointerClick(const PointerEvent&) {
    if (!_dragged && !_cancelClick) ClickEvent.Invoke();
}

}  // namespace Zemko::Map2DView
