// Arranging children. The canvas runs it; see Canvas::Arrange.
#pragma once
#include "engine/ui/UiRect.h"

namespace eng {

struct LayoutSize {
    float Min = 0, Preferred = 0, Flexible = 0;
};

// Something that has a natural size.
class ILayoutSource {
public:
    virtual ~ILayoutSource() = default;
    // Widths are asked for first. For the height (axis 1), `width` is the width that the object has got.
    virtual LayoutSize Measure(int axis, float width) = 0;
};

// Replaces the size that the object's content asks for; negative values change nothing.
class LayoutItem : public Component {
    COMPONENT(LayoutItem, Component)
public:
    Vec2 MinSize{-1, -1}, PreferredSize{-1, -1}, FlexibleSize{-1, -1};
    bool Ignore = false;  // the group above leaves this object alone
};

struct LayoutChild {
    UiRect* Rect;
    LayoutSize Want[2];
};

// Writes its children's rectangles only when the result differs from the last one. So code may move a child
// afterwards, and the child stays there until the layout changes.
class LayoutGroup : public Component {
    COMPONENT(LayoutGroup, Component)
public:
    using Children = std::vector<LayoutChild*>;
    Sides Padding;
    Vec2 Align{0, 1};  // where the children stand when there is room left: [0 1] is the upper left corner

    virtual LayoutSize Measure(int axis, float width, const Children&) = 0;
    void Arrange(int axis, Vec2 size, const Children&);

protected:
    struct Place {
        float From, Size;
    };  // from the left, or from the top
    virtual void Compute(int axis, Vec2 size, const Children&, std::vector<Place>&) = 0;
    float Inner(int axis, float size) const { return std::max(0.0f, size - Padding.Sum(axis)); }
    float Before(int axis) const { return axis == 0 ? Padding.Left : Padding.Top; }
    float AlignAlong(int axis) const { return axis == 0 ? Align.x : 1 - Align.y; }

private:
    struct Written {
        uint64_t Rect;
        float From, Size;
        friend bool operator==(const Written&, const Written&) = default;
    };
    std::vector<Written> _written[2];
};

class LinearLayout : public LayoutGroup {
    COMPONENT(LinearLayout, LayoutGroup)
public:
    explicit LinearLayout(int along = 0) : _along(along) {}
    float Spacing = 0;
    bool ControlWidth = true, ControlHeight = true;  // children get the size they ask for, or keep their own
    bool ExpandWidth = false, ExpandHeight = false;  // children share the room that is left
    LayoutSize Measure(int axis, float width, const Children&) override;

protected:
    void Compute(int axis, Vec2 size, const Children&, std::vector<Place>&) override;

private:
    LayoutSize Want(int axis, const LayoutChild&) const;
    void PlaceInRow(float size, bool control, const Children&, std::vector<Place>&);
    void PlaceAcross(float size, bool control, const Children&, std::vector<Place>&) const;
    int _along;
};
class HorizontalLayout : public LinearLayout {
    COMPONENT(HorizontalLayout, LinearLayout)
public:
    HorizontalLayout() : LinearLayout(0) {}
};
class VerticalLayout : public LinearLayout {
    COMPONENT(VerticalLayout, LinearLayout)
public:
    VerticalLayout() : LinearLayout(1) {}
};

class GridLayout : public LayoutGroup {
    COMPONENT(GridLayout, LayoutGroup)
public:
    Vec2 Cell{100, 100}, Spacing;
    int Columns = 0;           // 0: as many as fit into the width
    bool ExpandWidth = false;  // cells share the room that is left
    LayoutSize Measure(int axis, float width, const Children&) override;

protected:
    void Compute(int axis, Vec2 size, const Children&, std::vector<Place>&) override;

private:
    int ColumnsIn(float width, size_t children) const;
    float CellIn(int axis, float length, int columns) const;
};

}  // namespace eng
