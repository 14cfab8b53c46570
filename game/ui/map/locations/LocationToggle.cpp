/*
 * Shows a location's button as locked, selected or deselected, and works out the whole look anew
 * after each change.
 */
#include "game/ui/map/locations/LocationToggle.h"

namespace LevelsMenu {

DESCRIBE(LocationToggle) {
    FIELDS(InfoView, InfoSelectedColor, InfoDeselectedColor, SelectedView, DeselectedView, LockedView);
    NEEDS(InfoView, SelectedView, DeselectedView, LockedView);
}

void LocationToggle::SetLocked(bool locked) {
    _isLocked = locked;
    Active = !locked;
    UpdateLook();
}
void LocationToggle::UpdateLook() {
    // The lock outranks the selection, so exactly one of the three views is active.
    bool isSelected = !_isLocked && IsSelected();
    LockedView->SetActive(_isLocked);
    SelectedView->SetActive(isSelected);
    DeselectedView->SetActive(!_isLocked && !isSelected);
    InfoView->Colour = isSelected ? InfoSelectedColor : InfoDeselectedColor;
}

}  // namespace LevelsMenu
