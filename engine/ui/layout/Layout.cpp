/*
 * Measures and places children one axis at a time, in a row, a column or a grid. Arrange has the
 * subclass compute a place for each child, compares the result with what it last wrote on that
 * axis, and touches the rectangles only if something differs. Measure and Compute share their
 * helpers, Want for rows and ColumnsIn for grids, so that the size asked for and the places given
 * agree. Grid heights depend on the column count, so the width has to be settled before axis 1.
 */
#include "engine/ui/layout/Layout.h"

namespace eng {

DESCRIBE(LayoutItem) {
    FIELDS(MinSize, PreferredSize, FlexibleSize, Ignore);
}

DESCRIBE(LayoutGroup) {
    FIELDS(Padding, Align);
}
DESCRIBE(LinearLayout) {
    FIELDS(Spacing, ControlWidth, ControlHeight, ExpandWidth, ExpandHeight);
}
DESCRIBE(HorizontalLayout) {}
DESCRIBE(VerticalLayout) {}
DESCRIBE(GridLayout) {
    FIELDS(Cell, Spacing, Columns, ExpandWidth);
}

void LayoutGroup::Arrange(int axis, Vec2 size, const Children& children) {
    // One buffer serves all groups, so a Compute must not arrange another group. It has to push
    // one place per child, in the order of the children, because the loops below index both alike.
    static std::vector<Place> places;
    places.clear();
    Compute(axis, size, children, places);
    auto& written = _written[axis];
    bool same = written.size() == children.size();
    written.resize(children.size());
    for (size_t i = 0; i < children.size(); ++i) {
        const UiRect& rect = *children[i]->Rect;
        // The key of the rectangle is part of the record, so swapping two children of equal size
        // still counts as a change.
        Written now{Ref<const UiRect>(&rect).Key(), places[i].From, places[i].Size};
        if (written[i] != now) {
            written[i] = now;
            same = false;
        }
    }
    if (same) return;
    for (size_t i = 0; i < children.size(); ++i) {
        UiRect& rect = *children[i]->Rect;
        auto [from, length] = places[i];
        // Both anchors sit on the left or the top edge, which makes SizeOffset the plain length.
        // The position is that of the pivot: from 10, length 100 and pivot 0.5 give x = 60, or y =
        // -60 as y points up.
        rect.AnchorMin[axis] = rect.AnchorMax[axis] = axis == 0 ? 0.0f : 1.0f;
        rect.SizeOffset[axis] = length;
        rect.Position[axis] = axis == 0 ? from + length * rect.Pivot.x : -from - length * (1 - rect.Pivot.y);
    }
}

LayoutSize LinearLayout::Want(int axis, const LayoutChild& child) const {
    bool control = axis == 0 ? ControlWidth : ControlHeight, expand = axis == 0 ? ExpandWidth : ExpandHeight;
    LayoutSize want = child.Want[axis];
    // A child that keeps its own size has equal least and preferred sizes, so it can't shrink in a
    // row.
    if (!control) want = {child.Rect->SizeOffset[axis], child.Rect->SizeOffset[axis], 0};
    if (expand) want.Flexible = std::max(want.Flexible, 1.0f);
    return want;
}

LayoutSize LinearLayout::Measure(int axis, float, const Children& children) {
    LayoutSize sum;
    for (const LayoutChild* child : children) {
        LayoutSize want = Want(axis, *child);
        // Along the row sizes add up; across it the largest child decides.
        if (axis == _along) {
            sum.Min += want.Min;
            sum.Preferred += want.Preferred;
            sum.Flexible += want.Flexible;
        } else {
            sum.Min = std::max(sum.Min, want.Min);
            sum.Preferred = std::max(sum.Preferred, want.Preferred);
            sum.Flexible = std::max(sum.Flexible, want.Flexible);
        }
    }
    float around = Padding.Sum(axis);
    // Three children have two gaps; the test for empty keeps size() - 1 from wrapping round.
    if (axis == _along && !children.empty()) around += Spacing * float(children.size() - 1);
    sum.Min += around;
    sum.Preferred += around;
    return sum;
}

void LinearLayout::Compute(int axis, Vec2 size, const Children& children, std::vector<Place>& places) {
    bool control = axis == 0 ? ControlWidth : ControlHeight;
    if (axis == _along) PlaceInRow(size[axis], control, children, places);
    else PlaceAcross(size[axis], control, children, places);
}

void LinearLayout::PlaceAcross(float size, bool control, const Children& children,
                               std::vector<Place>& places) const {
    const int axis = 1 - _along;
    const float room = Inner(axis, size);
    for (const LayoutChild* child : children) {
        LayoutSize want = Want(axis, *child);
        float length = want.Preferred;
        if (control && want.Flexible > 0) length = room;
        // The upper bound is never below the least size, as std::clamp requires. A child whose
        // least size exceeds the room therefore sticks out.
        if (control) length = std::clamp(length, want.Min, std::max(want.Min, room));
        places.push_back({Before(axis) + (room - length) * AlignAlong(axis), length});
    }
}

// With too little room, all children shrink towards their least size. What is left over goes to those that
// are flexible; without any, the whole row is aligned.
void LinearLayout::PlaceInRow(float size, bool control, const Children& children,
                              std::vector<Place>& places) {
    const int axis = _along;
    // The total includes padding and spacing, so it is compared with the full size and not with
    // Inner.
    LayoutSize total = Measure(axis, 0, children);
    float extra = std::max(0.0f, size - total.Preferred);
    // How far children get from least to preferred size. Two children of 20 to 80 in a size of 100
    // give (100 - 40) / (160 - 40) = 0.5, so each becomes 50 long.
    float grown = total.Preferred > total.Min
                      ? std::clamp((size - total.Min) / (total.Preferred - total.Min), 0.0f, 1.0f)
                      : 1.0f;
    float at = Before(axis) + (total.Flexible > 0 ? 0 : extra * AlignAlong(axis));
    for (const LayoutChild* child : children) {
        LayoutSize want = Want(axis, *child);
        // Shares go by weight: with 90 left over, flexible sizes of 1 and 2 receive 30 and 60.
        float share = total.Flexible > 0 ? extra * want.Flexible / total.Flexible : 0;
        float length = want.Min + (want.Preferred - want.Min) * grown;
        if (control) places.push_back({at, length + share});
        else places.push_back({at + share * AlignAlong(axis), length});
        // The share is used up even when the child keeps its length and is only aligned within its
        // slot.
        at += length + share + Spacing;
    }
}

int GridLayout::ColumnsIn(float width, size_t children) const {
    if (Columns > 0) return Columns;
    // The spacing is added once to the width because the last column needs none after it: cells of
    // 100 with spacing 10 in 320 give 330 / 110 = 3 columns. The small extra absorbs rounding, and
    // the result is at least 1, so callers can divide by it.
    float step = std::max(Cell.x + Spacing.x, 0.001f);
    return std::clamp(int((Inner(0, width) + Spacing.x + 0.001f) / step), 1,
                      int(std::max<size_t>(children, 1)));
}

float GridLayout::CellIn(int axis, float length, int columns) const {
    if (axis == 1 || !ExpandWidth) return Cell[axis];
    return std::max(Cell.x, (Inner(0, length) + Spacing.x) / float(columns) - Spacing.x);
}

LayoutSize GridLayout::Measure(int axis, float width, const Children& children) {
    auto length = [&](int cells) {
        return Padding.Sum(axis) + float(cells) * (Cell[axis] + Spacing[axis]) -
               (cells > 0 ? Spacing[axis] : 0);
    };
    int count = int(children.size());
    // Without fixed columns the least width is one cell and the preferred one makes a nearly
    // square grid: 10 children ask for 4 columns.
    if (axis == 0)
        return {length(Columns > 0 ? Columns : std::min(count, 1)),
                length(Columns > 0 ? Columns : int(std::ceil(std::sqrt(count)))), 0};
    int columns = ColumnsIn(width, children.size());
    float height = length((count + columns - 1) / columns);
    return {height, height, 0};
}

void GridLayout::Compute(int axis, Vec2 size, const Children& children, std::vector<Place>& places) {
    // Columns come from the width on both axes. Seven children in 3 columns need (7 + 2) / 3 = 3
    // rows.
    int columns = ColumnsIn(size.x, children.size()), count = int(children.size()),
        rows = (count + columns - 1) / columns;
    int cells = axis == 0 ? std::min(columns, count) : rows;
    float cellLength = CellIn(axis, size[axis], columns), step = cellLength + Spacing[axis];
    float used = float(cells) * step - Spacing[axis];
    float start = Before(axis) + (Inner(axis, size[axis]) - used) * AlignAlong(axis);
    for (int i = 0; i < count; ++i) {
        int cell = axis == 0 ? i % columns : i / columns;
        places.push_back({start + float(cell) * step, cellLength});
    }
}

}  // namespace eng
