#include "game/player/Exposure.h"

#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(Exposure) {
    FIELDS(AimSeconds, ForgetSeconds);
}

void Exposure::OnCreated() {
    The<Exposure> = this;
}

// Only counts in a real cover: nobody is punished for standing where there is nothing to duck behind.
static bool IsOut(const Humanoid& player) {
    const HumanoidCoverController& cover = *player.Cover();
    return cover.InCover() && cover.StandingType != Shelter::ShelterType::Empty &&
           player.CombatController->LookOut->IsLookOut;
}

// The value falls to 0 only once he ducks to hide, not while he reloads between shots. On his way to the next
// shelter it falls to the warning: if he looks out at once there, enemies need a moment to aim at him anew.
void Exposure::OnFrame() {
    auto player = The<PlayerHumanoid>;
    if (!player || !player->IsInitialized) return;
    const Humanoid& body = *player->Controlled;
    if (!body.IsAlive()) return;  // the value still tells what killed him
    _isOut = IsOut(body);
    if (!body.Cover()->InCover()) _value = std::min(_value, kWarning);
    bool hasDucked = body.Cover()->InCover() && !body.Input->LookOut();
    if (_isOut && Time::Frame <= _seenFrame + 1) _value = MoveToward(_value, 1, Time::Delta / AimSeconds);
    else if (!_isOut && hasDucked) _value = MoveToward(_value, 0, Time::Delta / ForgetSeconds);
}
