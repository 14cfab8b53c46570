#include "game/weapons/grenades/Weapon_BotGrenade.h"

DESCRIBE(Weapon_BotGrenade) {}

void Weapon_BotGrenade::OnUnGrip() {
    Count = 1;
    Weapon_PTPGrenade::OnUnGrip();
}
