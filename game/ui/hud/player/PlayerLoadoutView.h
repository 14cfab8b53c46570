// What the player carries, as a row of buttons: which weapon is in his hands, which one comes next, and how
// much ammunition each has left.
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "game/ui/hud/player/PlayerSlotViews.h"

class HumanoidEquipController;
class PlayerEquipment;
class PlayerHumanoid;

class PlayerLoadoutView : public Component {
    COMPONENT(PlayerLoadoutView, Component)
public:
    struct SlotViewDefinition {
        int SlotIndex = -1;            // of the inventory
        bool UseInventorySlot = true;  // shows the item in that slot; else another item that he owns
        bool CanBeSelected = true;
        Ref<PlayerLoadoutSlotView> View;
    };
    std::vector<SlotViewDefinition> ViewDefinitions;
    Ref<Button> CancelThrowButton;
    Hook<> CancelThrowEvent;
    Hook<int> SelectSlotEvent;
    float FadeSpeed = 2;     // per second
    float FadeValue = 0.4f;  // opacity while weapons can't be changed

    Ref<PlayerHumanoid> Player() const { return _player; }

    void Init(Ref<PlayerHumanoid> player);
    void SelectSlot(int index);
    void SelectWeapon(int slotIndex);
    void SetSlotVisible(int slotIndex, bool visible);
    void SetThrowCancelVisible(bool visible);
    bool IsPointerOverCancelThrowArea(Vec2 screenPoint) const;
    void CancelThrowClick() { CancelThrowEvent.Invoke(); }
    Ref<InventorySystem::Item> GetItemInSlot(int slotIndex) const;
    Ref<InventorySystem::Item> GetFoundWeapon() const;  // in his hands, not his own, and can run empty

    void OnEnabled() override;
    void OnFrame() override;

private:
    HumanoidEquipController& Equipped() const;
    bool IsInventorySlot(int index) const;
    void SelectView(int slot);
    void SetNextIndication(int slot);
    void UpdateView();
    void UpdateCanSwap();

    Ref<PlayerHumanoid> _player;
    Ref<CanvasGroup> _canvasGroup;
    bool _lastCanSwap = true;
    float _canvasGroupAlphaTarget = 1;
    bool _inited = false;
};
RECORD(PlayerLoadoutView::SlotViewDefinition, SlotIndex, UseInventorySlot, CanBeSelected, View)
