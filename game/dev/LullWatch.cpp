/*
 * Measures how long nothing happens around the player and raises EndEvent when such a lull is
 * over. Shots and deaths end it at once through GameEvents; other things are looked for every
 * quarter of a second. Every way leads to End, which also begins the next lull. While no level is
 * being played each look ends the lull, so that time doesn't add up.
 */
#include "game/dev/LullWatch.h"

#include "engine/audio/AudioSource.h"
#include "engine/render/Drawable.h"
#include "engine/render/camera/ImpulseSource.h"
#include "game/characters/Humanoid.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/levels/fights/Sight.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/manager/PlayerRadio.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/MainCameraSM.h"
#include "game/weapons/targets/AttackTarget.h"

DESCRIBE(LullWatch) {}

static constexpr double kEvery = 0.25;      // seconds
static constexpr float kLeastWay = 0.15f;   // metres in that time
static constexpr float kLeastSize = 0.05f;  // of the picture's height
static constexpr float kLeastShake = 0.4f;  // degrees: more than his own steps and shots

void LullWatch::OnCreated() {
    _since = Time::Now;
    GameEvents::PlayerShoot.Add(this, [this](auto&&...) { End(); });
    GameEvents::ActorDead.Add(this, [this](auto&&...) { End(); });
}

// Lasts is read before _since moves, or the event would report the new lull. Without a player no
// event is raised, but the count still starts again.
void LullWatch::End() {
    if (The<PlayerHumanoid>) EndEvent.Raise(Lasts(), The<PlayerHumanoid>->Obj().Position());
    _since = Time::Now;
}

void LullWatch::OnFrame() {
    if (Time::Now < _nextLook) return;
    _nextLook = Time::Now + kEvery;
    Ref<PlayerHumanoid> player = The<PlayerHumanoid>;
    bool isPlayed = The<LevelManager> && The<LevelManager>->State() == LevelManager::States::Run && player &&
                    player->IsInitialized;
    if (!isPlayed || SomethingHappens(*player->Controlled)) End();
}

bool LullWatch::SomethingHappens(const Humanoid& player) {
    // SeesMotion has to stay first: besides answering, it notes the places that the next look
    // compares with, and a return before it would leave them old.
    if (SeesMotion(player) || player.IsInCutScene()) return true;
    if (The<MainCameraSM>->GetActiveGroup() != int(MainCameraSM::CameraGroups::Base)) return true;
    if (Angle(ImpulseSource::Felt(Camera::Main()->Obj().Position()).Rotation, {}) > kLeastShake) return true;
    Ref<PlayerRadio> radio = World::Find<PlayerRadio>();
    if (radio && radio->Source->IsPlaying()) return true;
    bool isEnemySeen = false;  // a vehicle, a lock
    AttackTargets::ForEach([&](const AttackTarget& it) {
        isEnemySeen |= it.Tag > 0 && Sight::Sees(it.AimTransform().Position());
    });
    if (isEnemySeen) return true;
    auto soldiers = World::FindAll<Humanoid>();
    return std::any_of(soldiers.begin(), soldiers.end(), [&](const Ref<Humanoid>& it) {
        return it.Get() != &player && it->IsInitialized && it->IsAlive() && Sight::Sees(*it->Body);
    });
}

// Compares the place of each renderer with that of the look before. What moved far enough must
// also be large enough in the picture, not belong to the player and be in sight.
bool LullWatch::SeesMotion(const Humanoid& player) {
    const Camera& camera = *Camera::Main();
    float half = std::tan(camera.FieldOfView * kRadians / 2);
    bool isSeen = false;
    std::map<const Component*, Vec3> places;
    for (const Ref<MeshRenderer>& thing : World::FindAll<MeshRenderer>()) {
        // Noted before anything is skipped, so the map is complete even after a motion was found.
        Vec3 place = places[thing.Get()] = thing->Obj().Position();
        auto before = _places.find(thing.Get());
        // A thing without an earlier place has just appeared and doesn't count as moving. The
        // least way of 0.15 m in 0.25 s means 0.6 m a second.
        if (isSeen || !thing->Mesh || before == _places.end() || Length(place - before->second) < kLeastWay)
            continue;
        Vec3 seen = camera.ToScreen(place);
        // The radius over half the picture's height at that depth is the thing's share of the
        // height. With a view of 60 degrees and a depth of 10 m, half the height is 5.8 m, so a
        // radius above 0.29 m counts.
        isSeen = seen.z > 0 && thing->Mesh->Radius / (seen.z * half) > kLeastSize &&
                 thing->Obj().GetComponentInParent<Humanoid>().Get() != &player && Sight::Sees(place);
    }
    _places = std::move(places);
    return isSeen;
}
