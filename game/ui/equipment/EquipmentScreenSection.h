// A section of the equipment page: the player's loadout, or one of the shops. The page tells it which tab to
// open, and returns to that tab later.
#pragma once
#include "game/player/preview/EquipmentPreviewController.h"
#include "game/ui/screens/UIScreenView.h"

enum class EquipmentPage { Inventory, Weapons, Outfit, Cloth, Charms };

struct EquipmentViewState {
    EquipmentPage Page = EquipmentPage::Inventory;
    int TabIndex = -1;  // of the section's tabs; -1: none
    EquipmentSlots SlotType = EquipmentSlots::None;
};

class EquipmentScreenSection : public Component {
    COMPONENT(EquipmentScreenSection, Component)
public:
    Event<> BackRequested;
    Event<EquipmentViewState> StateChanged;
    EquipmentViewState State;
    Ref<UiRect> PreviewPlace;  // the area where the soldier is shown

    void Open(EquipmentViewState state);
    void Restore() { OnRestore(State); }
    void ApplyPreview() { OnApplyPreview(State); }
    void RequestBack() { BackRequested.Raise(); }
    void UpdateState(EquipmentViewState state);  // after the player has changed the tab
    Zemko::UISystem::UIScreenView& ScreenView();

protected:
    virtual void OnOpen(EquipmentViewState) = 0;
    virtual void OnRestore(EquipmentViewState state) { OnOpen(state); }
    virtual void OnApplyPreview(EquipmentViewState) {}

private:
    Ref<Zemko::UISystem::UIScreenView> _screenView;
};
