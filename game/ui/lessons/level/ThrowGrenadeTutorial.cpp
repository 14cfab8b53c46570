/*
 * Makes the player take the can from its slot while a cover blocks the rest. A button laid over
 * the slot receives the press; it selects the can, forbids swapping, removes the cover and tells
 * the scene through TakenEvent. CanSwapWeapon is the only record that his hands are bound, and
 * FreeHands relies on it.
 */
#include "game/ui/lessons/level/ThrowGrenadeTutorial.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "game/ui/controls/PlayerControllsUI.h"
#include "game/ui/widgets/layout/RectTransforms.h"

DESCRIBE(ThrowGrenadeTutorial) {
    FIELDS(Player, RightSlotsRoot, GrenadeSlot, Loker, Fader, SlotRepetier, TakenEvent);
    NEEDS(Player, RightSlotsRoot, GrenadeSlot, Loker, Fader, SlotRepetier);
    METHODS(FreeHands);
}

// GrenadeSlot, which the button lies over, is a separate field, so a change of one needs the same
// change of the other.
static constexpr int kCanSlot = 2;

void ThrowGrenadeTutorial::OnCreated() {
    SlotRepetier->Click.Add(this, &ThrowGrenadeTutorial::OnGrenageSlotClick);
    SlotRepetier->Obj().GetComponent<RectTransformRepeater>()->SetOrigin(GrenadeSlot);
    if (auto controls = The<PlayerControllsUI>) controls->UpShootButton();
}
void ThrowGrenadeTutorial::OnEnabled() {
    RightSlotsRoot->SetActive(true);
    Loker->SetActive(true);
    Fader->Show();
}
// The slot moves when the window is resized, and the button over it has to follow.
void ThrowGrenadeTutorial::OnLateFrame() {
    SlotRepetier->Obj().GetComponent<RectTransformRepeater>()->Apply();
}
void ThrowGrenadeTutorial::OnGrenageSlotClick() {
    HumanoidEquipController& equipped = *Player->EquipController;
    if (equipped.SwapAction) equipped.ForceSelectWeapon(kCanSlot);  // he is changing his gun
    else equipped.SelectWeapon(kCanSlot);
    equipped.CanSwapWeapon = false;
    Loker->SetActive(false);
    Fader->Hide();
    TakenEvent.Invoke();
}

void ThrowGrenadeTutorial::FreeHands() {
    // Swapping is still allowed if he hasn't taken the can or is already free; a call then must
    // not change his weapon.
    if (Player->EquipController->CanSwapWeapon) return;
    Player->EquipController->CanSwapWeapon = true;
    Player->EquipController->SelectLastWeapon();
}
