/*
 * Sets both lamps every frame so that just one is lit; without a gun it is Go.
 */
#include "game/enemies/turret/TurretLamp.h"

DESCRIBE(TurretLamp) {
    FIELDS(Gun, Stop, Go);
    NEEDS(Stop, Go);
}

void TurretLamp::OnFrame() {
    bool fires = Gun && Gun->ActionActive();
    Stop->SetActive(fires);
    Go->SetActive(!fires);
}
void TurretLamp::OnDisabled() {
    Stop->SetActive(false);
    Go->SetActive(false);
}
