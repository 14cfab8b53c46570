#include "game/characters/body/HumanoidBodyCanvas.h"

#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"

DESCRIBE(HumanoidBodyCanvas) {
    FIELDS(Owner, Follower);
}

void HumanoidBodyCanvas::OnStarted() {
    if (Owner && Follower) Follower->Target = Owner->Body->Head;
}
