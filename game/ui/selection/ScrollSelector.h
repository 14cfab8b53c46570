// A row that the player drags sideways. The item nearest to the middle is selected and glides there. Items
// grow and rise as they approach the middle.
#pragma once
#include "engine/math/Curve.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/input/Pointer.h"
#include "engine/ui/text/Label.h"

class ScrollSelector;

class ScrollSelectorItem : public Component {
    COMPONENT(ScrollSelectorItem, Component)
public:
    Hook<Ref<ScrollSelectorItem>> SelectEvent, DeselectEvent;
    Hook<> ClickEvent;      // pressed while already selected
    bool Active = true;     // it can be selected
    float ShowedValue = 0;  // 0 at a side, 1 in the middle
    std::string Name;       // for the row's caption

    void BindOwner(ScrollSelector&);
    void SelectFromOwner();
    void DeselectFromOwner();
    void Select();  // called when the item is pressed

    Ref<ScrollSelector> Owner() const { return _owner; }
    bool IsSelected() const { return _isSelected; }
    float InvertedShowedValue() const { return 1 - ShowedValue; }
    UiRect& Rect() const { return *Obj().GetComponent<UiRect>(); }

protected:
    virtual void OnBinded() {}
    virtual void OnSelected() {}
    virtual void OnDeselected() {}
    virtual void OnClicked() {}

private:
    Ref<ScrollSelector> _owner;
    bool _isSelected = false;
};

// On the object that holds the items: lays them out at equal distances.
class ScrollSelectorContentLayout : public Component {
    COMPONENT(ScrollSelectorContentLayout, Component)
public:
    bool UseCustomSpacing = false;  // false: half the width of the selector
    float CustomSpacing = -1;
    bool AddItemsWidth = false;

    void CalculateSpacing();
};

class ScrollSelector : public Component, public IDrag {
    COMPONENT(ScrollSelector, Component)
public:
    Ref<UiRect> ContentRoot;  // the row
    bool CollectItemsOnStart = true, AutoSelectOnStart = true;
    std::vector<Ref<ScrollSelectorItem>> Items;
    Ref<ScrollSelectorItem> SelectedItem, OverItem;  // OverItem is on its way to the middle
    Ref<Label> SelectedItemNameView;
    Curve ItemNameViewFadeCurve;     // the caption's opacity for each ShowedValue
    bool AutoSelectOverItem = true;  // selects even while the finger drags
    float SelectedScale = 2, NormalScale = 1;
    float TimeForCentering = 0.2f;                // seconds
    float Value = 0;                              // 0: the first item is in the middle, 1: the last one
    Ref<UiRect> LeftItemTarget, RightItemTarget;  // where an item has NormalScale
    Hook<float> ChangeValueEvent, ChangeValueInverseEvent;
    Hook<Ref<ScrollSelectorItem>> SelectItemEvent;
    Hook<int> SelectItemIndexEvent;

    void AddItem(Ref<ScrollSelectorItem>);
    void SelectItem(Ref<ScrollSelectorItem>, bool withoutNotify);
    void SelectItem(int index) { SelectItem(Items.at(size_t(index)), false); }
    void SelectItemWithoutNotify(int index) { SelectItem(Items.at(size_t(index)), true); }
    void SelectItemForce(Ref<ScrollSelectorItem>);  // without a glide
    void SelectItemForce(int index) { SelectItemForce(Items.at(size_t(index))); }
    void SelectNearestItem() { SelectItem(GetNearestItem(), false); }
    void SetOverNearestItem();
    void SelectPrevious() { SelectBeside(-1); }
    void SelectNext() { SelectBeside(+1); }
    void OnClickItem(Ref<ScrollSelectorItem>);
    Ref<ScrollSelectorItem> GetNearestItem();

    void OnCreated() override;
    void OnStarted() override { StartRoutine(SelectFirst()); }
    void OnFrame() override;
    void OnDisabled() override { _canCentering = true; }  // a running drag won't report its end

    bool WantsDrag(Vec2 way) const override { return std::abs(way.x) > std::abs(way.y); }
    void OnDragBegin(const PointerEvent&) override { _canCentering = false; }
    void OnDrag(const PointerEvent&) override;
    void OnDragEnd(const PointerEvent&) override;

private:
    UiRect& Rect() const { return *Obj().GetComponent<UiRect>(); }
    Routine SelectFirst();
    void SelectBeside(int way);
    void Choose() { AutoSelectOverItem ? SelectNearestItem() : SetOverNearestItem(); }
    void ShowName();
    void ShowItems();
    void Approach(ScrollSelectorItem&, UiRect& side);
    void UpdateValue();

    Ref<Canvas> _rootCanvas;
    Vec2 _velocity, _scrollTargetPosition;
    bool _canCentering = true;
    float _preValue = 0;
    bool _forceTransitionUpdate = false;
};
