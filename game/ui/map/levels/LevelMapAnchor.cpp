/*
 * Ties a place in the scenery to a mission's point: the point follows the place, and the place
 * shows whether the point is selected.
 */
#include "game/ui/map/levels/LevelMapAnchor.h"

#include "game/ui/selection/SelectableCollider.h"

DESCRIBE(LevelMapAnchor) {
    FIELDS(_selectedView, _normalView);
}

void LevelMapAnchor::Init(Ref<LevelMapPoint> point) {
    SetPoint(point);
    // The events below report only later changes, so the present state is applied here.
    SetSelected(point->IsSelected());
    point->SelectEvent.Add(this, &LevelMapAnchor::OnPointSelected);
    point->DeselectEvent.Add(this, &LevelMapAnchor::OnPointDeselected);
    if (auto collider = Obj().GetComponent<SelectableCollider>())
        collider->ClickEvent.Add(point.Get(), &LevelMapPoint::Select);
}

void LevelMapAnchor::SetPoint(Ref<LevelMapPoint> point) {
    if (!_pointFollow && point) _pointFollow = point->Obj().GetComponent<RectTransformFollow>();
    UpdateFollower();
}
void LevelMapAnchor::UpdateFollower() {
    // Still empty if the place is enabled before it has been given a point.
    if (!_pointFollow) return;
    _pointFollow->UseWorldTarget = true;
    _pointFollow->SetWorldTarget(&Obj());
}

void LevelMapAnchor::SetSelected(bool value) {
    if (_selectedView) _selectedView->SetActive(value);
    if (_normalView) _normalView->SetActive(!value);
}
