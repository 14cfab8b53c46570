/*
 * Measures how long the player has had nothing to notice. Shots and deaths end a lull at once
 * through events, and a check every quarter of a second looks for everything else. Both ways lead
 * to the same method, which raises the event and restarts the clock. While something goes on, the
 * event therefore comes again and again with short lengths, and listeners must pick out the long
 * ones.
 */
#include "game/dev/watch/LullWatch.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/camera/Camera.h"
#include "engine/render/camera/ImpulseSource.h"
#include "game/characters/Humanoid.h"
#include "game/characters/animation/MotionShow.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/levels/fights/Sight.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/manager/PlayerRadio.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/weapons/targets/AttackTarget.h"

DESCRIBE(LullWatch) {}

static constexpr double kEvery = 0.25;      // seconds
static constexpr float kLeastWay = 0.15f;   // metres in that time
static constexpr float kLeastSize = 0.05f;  // of the picture's height
static constexpr float kLeastShake = 0.2f;  // degrees: more than the player's own steps and shots cause

void LullWatch::OnCreated() {
    _since = Time::Now;
    GameEvents::PlayerShoot.Add(this, [this](auto&&...) { End(); });
    GameEvents::ActorDead.Add(this, [this](auto&&...) { End(); });
}

void LullWatch::End() {
    // Must come before the clock is reset, or each lull would have length zero. Without a player
    // nothing is raised, but the clock restarts all the same.
    if (The<PlayerHumanoid>) EndEvent.Raise(Lasts(), The<PlayerHumanoid>->Obj().Position());
    _since = Time::Now;
}

void LullWatch::OnFrame() {
    if (Time::Now < _nextLook) return;
    _nextLook = Time::Now + kEvery;
    Ref<PlayerHumanoid> player = The<PlayerHumanoid>;
    bool isPlayed = The<LevelManager> && The<LevelManager>->State() == LevelManager::States::Run && player &&
                    player->IsInitialized;
    // Time outside a running level ends the lull too, so that it can't add to one. The first test
    // also guards the access to the player.
    if (!isPlayed || SomethingHappens(*player->Controlled)) End();
}

static bool SeesSomebody(const Humanoid& player) {
    constexpr Vec3 kMiddle{0, 1, 0};
    for (const Ref<Humanoid>& soldier : World::FindAll<Humanoid>())
        if (soldier.Get() != &player && soldier->IsInitialized && soldier->IsAlive() &&
            Sight::Sees(*soldier->Body))
            return true;
    for (const Ref<MotionShow>& extra : World::FindAll<MotionShow>())
        if (Sight::Sees(extra->Obj().Position() + kMiddle)) return true;
    bool isEnemySeen = false;  // such as a vehicle or a lock
    // The loop visits all targets, so the result is gathered in a flag. Comparing tags first
    // spares the sight test for the player's own side.
    AttackTargets::ForEach([&](const AttackTarget& it) {
        isEnemySeen |= player.SelfAttackTarget->Tag != it.Tag && Sight::Sees(it.AimTransform().Position());
    });
    return isEnemySeen;
}

bool LullWatch::SomethingHappens(const Humanoid& player) {
    Vec3 eye = Camera::Main()->Obj().Position();
    Ref<PlayerRadio> radio = World::Find<PlayerRadio>();
    // SeesMotion must stay first: it also records where everything is, and a condition before it
    // that holds would skip it. The next comparison would then span several checks and take slow
    // movement for fast.
    return SeesMotion(player) || SeesSomebody(player) || player.IsInCutScene() ||
           The<MainCameraSM>->GetActiveGroup() != int(MainCameraSM::CameraGroups::Base) ||
           Angle(ImpulseSource::Felt(eye).Rotation, {}) > kLeastShake ||
           (radio && radio->Source->IsPlaying());
}

bool LullWatch::SeesMotion(const Humanoid& player) {
    const Camera& camera = *Camera::Main();
    // The radius against half the picture's height gives the same share as the diameter against
    // all of it. With a view of 60 degrees, a radius of 0.5 m fills 0.087 at 10 m and counts, but
    // only 0.043 at 20 m.
    float half = std::tan(camera.FieldOfView * kRadians / 2);
    bool isSeen = false;
    std::map<const Component*, Vec3> places;
    for (const Ref<MeshRenderer>& thing : World::FindAll<MeshRenderer>()) {
        // Recorded before any test, and also after something was seen, so that the next check can
        // compare everything. A thing without an earlier place doesn't count as moved.
        Vec3 place = places[thing.Get()] = thing->Obj().Position();
        auto before = _places.find(thing.Get());
        if (isSeen || !thing->Mesh || before == _places.end() || Length(place - before->second) < kLeastWay)
            continue;
        Vec3 seen = camera.ToScreen(place);
        if (seen.z <= 0 || thing->Mesh->Radius / (seen.z * half) < kLeastSize) continue;
        if (thing->Obj().GetComponentInParent<Humanoid>().Get() == &player) continue;
        Vec3 toEye = Normalized(camera.Obj().Position() - place);
        isSeen = Sight::Sees(place + toEye * thing->Mesh->Radius);  // its own colliders hide only its middle
    }
    _places = std::move(places);
    return isSeen;
}
