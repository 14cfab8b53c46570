/*
 * Remembers the section's last state, whether the page or the player chose it, so that Restore can
 * return to the same tab.
 */
#include "game/ui/equipment/EquipmentScreenSection.h"

DESCRIBE(EquipmentScreenSection) {
    FIELDS(PreviewPlace);
    METHODS(RequestBack);
}

void EquipmentScreenSection::Open(EquipmentViewState state) {
    State = state;
    OnOpen(state);
}
void EquipmentScreenSection::UpdateState(EquipmentViewState state) {
    // OnOpen is not called, as the section has already switched.
    State = state;
    StateChanged.Raise(state);
}
Zemko::UISystem::UIScreenView& EquipmentScreenSection::ScreenView() {
    if (!_screenView) _screenView = Obj().GetComponent<Zemko::UISystem::UIScreenView>();
    return *_screenView;
}
