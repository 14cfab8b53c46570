#include "game/enemies/soldier/modules/HumanoidBotStateModule.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/enemies/soldier/HumanoidBot.h"

DESCRIBE(HumanoidBotStateModule) {
    FIELDS(_nextState);
}

void HumanoidBotStateModule::SelectFirstWeapon() {
    HumanoidEquipController& equip = *Bot->Controlled->EquipController;
    if (int slot = equip.FindSlotWithWeapon(); slot >= 0) equip.ForceSelectWeapon(slot);
}
