#include "game/ui/selection/ScrollSelector.h"

DESCRIBE(ScrollSelectorItem) {
    FIELDS(SelectEvent, DeselectEvent, ClickEvent, Active, Name);
    METHODS(Select);
}
DESCRIBE(ScrollSelectorContentLayout) {
    FIELDS(UseCustomSpacing, CustomSpacing, AddItemsWidth);
}
DESCRIBE(ScrollSelector) {
    FIELDS(ContentRoot, CollectItemsOnStart, AutoSelectOnStart, SelectedItemNameView, ItemNameViewFadeCurve,
           AutoSelectOverItem, SelectedScale, NormalScale, TimeForCentering, LeftItemTarget, RightItemTarget,
           ChangeValueEvent, ChangeValueInverseEvent, SelectItemEvent, SelectItemIndexEvent);
    NEEDS(ContentRoot);
    METHODS(SelectPrevious, SelectNext, SelectNearestItem, (SelectItem, int), SelectItemWithoutNotify);
}

// ---- Items
void ScrollSelectorItem::BindOwner(ScrollSelector& selector) {
    _owner = &selector;
    OnBinded();
}
void ScrollSelectorItem::SelectFromOwner() {
    _isSelected = true;
    SelectEvent.Invoke(this);
    OnSelected();
}
void ScrollSelectorItem::DeselectFromOwner() {
    _isSelected = false;
    DeselectEvent.Invoke(this);
    OnDeselected();
}
void ScrollSelectorItem::Select() {
    if (!Active) return;
    if (_isSelected) {
        ClickEvent.Invoke();
        OnClicked();
    }
    if (_owner) _owner->OnClickItem(this);
}

void ScrollSelectorContentLayout::CalculateSpacing() {
    auto content = Obj().GetComponent<UiRect>();
    content->AnchorMin = {0.5f, 0};
    content->AnchorMax = {0.5f, 1};
    UiRect* parent = content->Parent();
    UiRect* grandparent = parent ? parent->Parent() : nullptr;
    float spacing = UseCustomSpacing ? CustomSpacing : grandparent ? grandparent->Size().x / 2 : 0;
    float index = 0;
    for (SceneObject* child : Obj().Children()) {
        if (auto item = child->GetComponent<ScrollSelectorItem>()) {
            UiRect& rect = item->Rect();
            rect.Position.x = index * (spacing + (AddItemsWidth ? rect.Size().x : 0));
        }
        ++index;
    }
}

void ScrollSelector::OnCreated() {
    _rootCanvas = Obj().GetComponentInParent<Canvas>(Inactive::Include);
    if (CollectItemsOnStart)
        for (auto& item : ContentRoot->Obj().GetComponentsInChildren<ScrollSelectorItem>()) AddItem(item);
}
void ScrollSelector::AddItem(Ref<ScrollSelectorItem> item) {
    Items.push_back(item);
    item->BindOwner(*this);
    if (auto layout = ContentRoot->Obj().GetComponent<ScrollSelectorContentLayout>())
        layout->CalculateSpacing();
}

// ---- Selecting
Routine ScrollSelector::SelectFirst() {
    co_await NextFrame{};
    if (!AutoSelectOnStart) co_return;
    Ref<ScrollSelectorItem> first = std::exchange(SelectedItem, nullptr);
    SelectItemForce(first ? first : GetNearestItem());
}

void ScrollSelector::SelectItem(Ref<ScrollSelectorItem> item, bool withoutNotify) {
    if ((item && !item->Active) || item == SelectedItem) return;
    if (SelectedItem) SelectedItem->DeselectFromOwner();
    SelectedItem = OverItem = item;
    if (!item) return;
    _scrollTargetPosition = {-item->Rect().Position.x, 0};
    item->SelectFromOwner();
    if (withoutNotify) return;
    SelectItemEvent.Invoke(item);
    SelectItemIndexEvent.Invoke(int(item->Obj().SiblingIndex()));
}
void ScrollSelector::SelectItemForce(Ref<ScrollSelectorItem> item) {
    SelectItem(item, false);
    ContentRoot->Position = _scrollTargetPosition;
    _forceTransitionUpdate = true;
}
void ScrollSelector::SelectBeside(int way) {
    auto found = std::find(Items.begin(), Items.end(), SelectedItem);
    if (!SelectedItem || found == Items.end()) return;
    int index = int(found - Items.begin()) + way;
    if (index >= 0 && index < int(Items.size())) SelectItem(index);
}
void ScrollSelector::OnClickItem(Ref<ScrollSelectorItem> item) {
    if (item != SelectedItem) SelectItem(item, false);
}

void ScrollSelector::SetOverNearestItem() {
    OverItem = GetNearestItem();
    if (OverItem) _scrollTargetPosition = {-OverItem->Rect().Position.x, 0};
}
Ref<ScrollSelectorItem> ScrollSelector::GetNearestItem() {
    Vec2 middle = Rect().ScreenPosition();
    auto distance = [&](const Ref<ScrollSelectorItem>& item) {
        return Length(item->Rect().ScreenPosition() - middle);
    };
    auto nearest = std::min_element(Items.begin(), Items.end(),
                                    [&](const auto& a, const auto& b) { return distance(a) < distance(b); });
    return nearest == Items.end() ? nullptr : *nearest;
}

// ---- Dragging
void ScrollSelector::OnDrag(const PointerEvent& e) {
    ContentRoot->Position.x += e.Movement.x / _rootCanvas->ScaleFactor();
    Choose();
}
void ScrollSelector::OnDragEnd(const PointerEvent&) {
    Choose();
    _canCentering = true;
}

// ---- Each frame
void ScrollSelector::OnFrame() {
    if (_canCentering)
        ContentRoot->Position = SmoothDamp(ContentRoot->Position, _scrollTargetPosition, _velocity,
                                           TimeForCentering, Time::Delta);
    ContentRoot->Place();  // the code below needs the items' places on the screen
    ShowName();
    ShowItems();
    UpdateValue();
}

void ScrollSelector::ShowName() {
    if (!SelectedItemNameView) return;
    bool isNear = SelectedItem && SelectedItem->ShowedValue > 0.5f;
    SelectedItemNameView->SetText(isNear ? SelectedItem->Name : "");
    auto group = SelectedItemNameView->Obj().GetComponent<CanvasGroup>();
    if (SelectedItem && group) group->Alpha = ItemNameViewFadeCurve.At(SelectedItem->ShowedValue);
}

void ScrollSelector::ShowItems() {
    if (!LeftItemTarget || !RightItemTarget) return;
    float middle = Rect().ScreenPosition().x;
    for (const Ref<ScrollSelectorItem>& item : Items) {
        float x = item->Rect().ScreenPosition().x;
        if (x == middle) {  // it keeps its look, unless it got there without a glide
            if (!_forceTransitionUpdate) continue;
            _forceTransitionUpdate = false;
        }
        Approach(*item, x > middle ? *RightItemTarget : *LeftItemTarget);
    }
}
void ScrollSelector::Approach(ScrollSelectorItem& item, UiRect& side) {
    UiRect& rect = item.Rect();
    Vec2 from = side.ScreenPosition(), to = Rect().ScreenPosition(), now = rect.ScreenPosition();
    float part = from.x == to.x ? 0 : Clamp01((now.x - from.x) / (to.x - from.x));
    float scale = NormalScale + part * (SelectedScale - NormalScale);
    item.Obj().SetLocalScale({scale, scale, scale});
    rect.SetScreenPosition({now.x, from.y + (to.y - from.y) * part});
    item.ShowedValue = part;
}

void ScrollSelector::UpdateValue() {
    if (Items.empty()) {
        Value = 0;
    } else {
        float first = Items.front()->Rect().Position.x, last = Items.back()->Rect().Position.x;
        if (last == 0) last = 1;
        Value = std::nearbyint((-ContentRoot->Position.x - first) / (last - first) * 1000) / 1000;
    }
    if (Value == _preValue) return;
    _preValue = Value;
    ChangeValueEvent.Invoke(Value);
    ChangeValueInverseEvent.Invoke(1 - Value);
}
