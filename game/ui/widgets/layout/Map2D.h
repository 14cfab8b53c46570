// A flat map that one finger moves and two fingers scale. Its markers stay at their places on the map.
#pragma once
#include "engine/input/Gestures.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/pictures/Image.h"

namespace Zemko::Map2DView {

class Map2DView;

// Moves and scales the map's picture within this object's rectangle, the window.
class Map2DContentRoot : public Component {
    COMPONENT(Map2DContentRoot, Component)
public:
    Ref<RawImage> MapView;  // its children are the markers
    float StartScale = 1, MinScale = 1, MaxScale = 2;
    bool ClampFilled = true;  // keeps the window covered by the picture
    float ScaleValue = 1;

    void Init();
    void SetMapImage(Ref<Texture> image);
    void Scale(Vec2 pointOnScreen, float delta);
    void Move(Vec2 delta);
    void MoveTo(Vec2 position) { ApplyPosition(position); }
    void ApplyScale(float newScale);
    void ApplyPosition(Vec2 newPosition);
    void SetPointPosition(Ref<UiRect> point, Vec2 anchoredPosition);
    UiRect& Picture() const { return *MapView->Obj().GetComponent<UiRect>(); }

private:
    Vec2 _originalSize;
    std::map<uint64_t, Vec2> _childPositions;  // at scale 1
};

// The base of a marker.
class Map2DPoint : public Component {
    COMPONENT(Map2DPoint, Component)
public:
    Ref<Map2DView> Map;

    void SetMap(Ref<Map2DView> map);
    void RemoveFromMap();
    void SetPosition(Vec2 anchoredPosition);
    Vec2 GetPosition() const { return Obj().GetComponent<UiRect>()->Position; }

protected:
    virtual void OnSetMap() {}
    virtual void OnRemoveFromMap() {}
};

class Map2DView : public Component {
    COMPONENT(Map2DView, Component)
public:
    Ref<Map2DContentRoot> ContentRoot;

    void Init() { ContentRoot->Init(); }
    void SetMapImage(Ref<Texture> image) { ContentRoot->SetMapImage(image); }
    Map2DPoint& AddPoint(Map2DPoint& point, Vec2 anchoredPosition);
    void RemovePoint(Map2DPoint& point);

    void OnStarted() override { Init(); }

private:
    std::vector<Ref<Map2DPoint>> _points;
};

// Turns touches into movement and scale.
class Map2DControl : public Component, public IDrag, public IPointerDown, public IPointerClick {
    COMPONENT(Map2DControl, Component)
public:
    Ref<Map2DContentRoot> Scroll;
    Hook<Vec2> MoveOffsetEvent;
    Hook<Vec2, float> ScaleOffsetEvent;  // the centre on the screen, and the change
    Hook<float> RotateEvent;             // degrees, every frame
    Hook<> ClickEvent;
    Gestures Touches;

    void OnCreated() override;
    void OnFrame() override;
    void OnDisabled() override { _dragged = false; }
    void OnDrag(const PointerEvent&) override;
    void OnDragEnd(const PointerEvent&) override { _dragged = false; }
    void OnPointerDown(const PointerEvent&) override { _cancelClick = false; }
    void OnPointerClick(const PointerEvent&) override;

private:
    bool _dragged = false, _cancelClick = false;
};

}  // namespace Zemko::Map2DView
