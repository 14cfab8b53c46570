// Plays the sounds of hits on the player, with a different one for each part of his body.
#pragma once
#include "game/characters/body/BodyHitSound.h"
#include "game/player/PlayerHumanoid.h"

class PlayerHitSounds : public Component {
    COMPONENT(PlayerHitSounds, Component)
public:
    Ref<PlayerHumanoid> Player;
    Ref<BodyHitSound> HitController;

    void OnCreated() override;

private:
    void OnHit(DamageData, HumanoidBodyPart::PartTypes part) { HitController->Hit(part); }
};
