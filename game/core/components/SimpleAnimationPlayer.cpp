/*
 * Looks up the first state of the controller's first layer, so both must exist.
 */
#include "game/core/components/SimpleAnimationPlayer.h"

DESCRIBE(SimpleAnimationPlayer) {
    FIELDS(Target);
    NEEDS(Target);
    METHODS(Play);
}

void SimpleAnimationPlayer::Play() {
    Target->Play(Target->Controller->Layers.front().States.front().FullHash, 0);
}
