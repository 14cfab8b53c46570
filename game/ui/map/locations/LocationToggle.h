// The button of a location in the row above the map.
#pragma once
#include "game/ui/selection/ScrollSelector.h"

namespace LevelsMenu {

// Adds a lock to the selectable item; the look depends on both.
class LocationToggle : public ScrollSelectorItem {
    COMPONENT(LocationToggle, ScrollSelectorItem)
public:
    Ref<Label> InfoView;
    // White when selected, otherwise an opaque grey, which locked buttons get too.
    Colour InfoSelectedColor{1, 1, 1, 1}, InfoDeselectedColor{0.5f, 0.5f, 0.5f, 1};
    Ref<SceneObject> SelectedView, DeselectedView, LockedView;

    bool IsLocked() const { return _isLocked; }
    // Also makes the item inactive while it is locked.
    void SetLocked(bool);
    void SetInfo(std::string info) { InfoView->SetText(std::move(info)); }

    // Brings the views in line even if SetLocked was not called before.
    void OnEnabled() override { UpdateLook(); }

protected:
    void OnSelected() override { UpdateLook(); }
    void OnDeselected() override { UpdateLook(); }

private:
    void UpdateLook();

    bool _isLocked = false;
};

}  // namespace LevelsMenu
