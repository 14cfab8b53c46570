// A section of the equipment page: the player's things, or one of the shops. The page opens it with a place
// in it, and comes back to that place later.
#pragma once
#include "game/player/preview/EquipmentPreviewController.h"
#include "game/ui/screens/UIScreenView.h"

enum class EquipmentPage { Inventory, Weapons, Outfit, Cloth, Charms };

struct EquipmentViewState {
    EquipmentPage Page = EquipmentPage::Inventory;
    int TabIndex = -1;  // in the section's tabs; -1: none
    EquipmentSlots SlotType = EquipmentSlots::None;
};

class EquipmentScreenSection : public Component {
    COMPONENT(EquipmentScreenSection, Component)
public:
    Event<> BackRequested;
    Event<EquipmentViewState> StateChanged;
    EquipmentViewState State;
    Ref<UiRect> PreviewPlace;  // where the soldier is seen beside it

    void Open(EquipmentViewState state);
    void Restore() { OnRestore(State); }
    void ApplyPreview() { OnApplyPreview(State); }
    void RequestBack() { BackRequested.Raise(); }
    void UpdateState(EquipmentViewState state);  // the player went elsewhere in it
    Zemko::UISystem::UIScreenView& ScreenView();

protected:
    virtual void OnOpen(EquipmentViewState) = 0;
    virtual void OnRestore(EquipmentViewState state) { OnOpen(state); }
    virtual void OnApplyPreview(EquipmentViewState) {}

private:
    Ref<Zemko::UISystem::UIScreenView> _screenView;
};
