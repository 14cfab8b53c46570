/*
 * Copies one set of fight times onto a soldier when SetPreset is called.
 */
#include "game/enemies/simple/SimpleBotPreset.h"

#include "game/enemies/simple/SimpleBot.h"

DESCRIBE(SimpleBotPreset) {
    FIELDS(Target, BeforeShootDelay, ShootDuration, AfterShootDelay, ShelterDuration, ShootAllBullets);
    NEEDS(Target);
    METHODS(SetPreset);
}

// A wait that has already begun keeps its old length; the new times count from the next wait on.
// FirstHideTime is left alone.
void SimpleBotPreset::SetPreset() {
    Target->BeforeShootDelay = BeforeShootDelay;
    Target->ShootDuration = ShootDuration;
    Target->AfterShootDelay = AfterShootDelay;
    Target->ShelterDuration = ShelterDuration;
    Target->ShootAllBullets = ShootAllBullets;
}
