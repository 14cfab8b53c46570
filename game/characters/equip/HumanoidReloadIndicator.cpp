/*
 * Ties a fading view to reloading: the start event shows it, and the end event, the cancel event
 * or the owner's death hides it. OnStarted makes the subscriptions, after which everything runs
 * from those events.
 */
#include "game/characters/equip/HumanoidReloadIndicator.h"

#include "game/characters/Humanoid.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/weapons/damage/IAlive.h"

DESCRIBE(HumanoidReloadIndicator) {
    FIELDS(Humanoid, View);
}

void HumanoidReloadIndicator::OnStarted() {
    using Self = HumanoidReloadIndicator;
    if (!Humanoid || !Humanoid->WeaponController) return;
    Humanoid->WeaponController->StartReloadEvent.Add(this, &Self::Show);
    Humanoid->WeaponController->EndReloadEvent.Add(this, &Self::Hide);
    Humanoid->WeaponController->CancelReloadEvent.Add(this, &Self::Hide);
    // Health is optional; without it, only the reload events hide the mark.
    if (auto health = Humanoid->Health()) health->IHealthChangedEvent.Add(this, &Self::OnHealthChanged);
}

void HumanoidReloadIndicator::Show() {
    if (View) View->Show();
}
void HumanoidReloadIndicator::Hide() {
    if (View && View->IsShowed) View->Hide();
}
void HumanoidReloadIndicator::OnHealthChanged(float) {
    if (!Humanoid->IsAlive()) Hide();
}
