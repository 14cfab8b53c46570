/*
 * Waits for StartDelay, points at a weapon slot and completes once that slot is selected, whether
 * by the hand or in another way.
 */
#include "game/ui/lessons/level/ShotgunLevelTutorial.h"

#include "game/characters/equip/HumanoidEquipController.h"

DESCRIBE(ShotgunLevelTutorial) {
    FIELDS(Tutorial, TutorialCanvas, Player, StartDelay, SlotIndex, SlotRect);
    NEEDS(Tutorial, TutorialCanvas, Player, SlotRect, Pointer);
}

Routine ShotgunLevelTutorial::Hint() {
    co_await Seconds{StartDelay};
    TutorialCanvas->Show();
    ShowBoth(SlotRect, [this] { OnSlotClick(); });
    co_await Until{[this] { return Player->EquipController->SelectedSlot == SlotIndex; }};
    // After a press the hand is already hidden, but not if the player selected the slot by other
    // means.
    HidePointer();
    HideCutout();
    TutorialCanvas->Hide();
    Tutorial->Complete();
}
void ShotgunLevelTutorial::OnSlotClick() {
    Player->EquipController->SelectWeapon(SlotIndex);
}
