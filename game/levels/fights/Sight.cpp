/*
 * Answers questions about sight by casting rays against the walls layer, from the main camera and,
 * for CanHit, from the gun's muzzle as well. FindHiddenStart builds on these tests: it samples
 * floor points around a goal and returns the first one that is out of sight, unblocked and joined
 * to the goal by a short enough path. Nothing is kept between calls, so an answer holds only for
 * the moment it is asked.
 */
#include "game/levels/fights/Sight.h"

#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "engine/render/camera/Camera.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/Layers.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
#include "game/weapons/guns/Firearm.h"

bool Sight::Sees(Vec3 point) {
    const Camera* camera = Camera::Main();
    if (!camera || !camera->Shows(point)) return false;
    Vec3 eye = camera->Obj().Position();
    return !Physics::Ray(eye, point - eye, Length(point - eye), {.Layers = Layers::Walls, .Triggers = false});
}

// One visible point out of seven is enough: a guard with just a foot showing beside a wall counts
// as seen.
bool Sight::Sees(const HumanoidBody& body) {
    constexpr Vec3 kHelmet{0, 0.3f, 0};  // the top of the helmet, from the head
    return Sees(body.Head->Pose().Point(kHelmet)) || Sees(body.SpineMid->Position()) ||
           Sees(body.Hips->Position()) || Sees(body.HandLeft->Position()) ||
           Sees(body.HandRight->Position()) || Sees(body.FootLeft->Position()) ||
           Sees(body.FootRight->Position());
}

bool Sight::CanHit(Vec3 point) {
    constexpr float kSpare = 0.2f;  // metres in front of the point that don't count
    if (!Sees(point)) return false;
    auto player = The<PlayerHumanoid>;
    if (!player) return false;
    auto gun = Cast<Firearm>(player->Controlled->WeaponController->Context.Weapon.Get());
    // Without a firearm or a muzzle there is no second line to test, so being seen decides.
    if (!gun || !gun->ShootPoint) return true;
    Vec3 muzzle = gun->ShootPoint->Position(), way = point - muzzle;
    // A wall that the point touches must not block it: for a point 10 m from the muzzle, only the
    // first 9.8 m are tested.
    return !Physics::Ray(muzzle, way, Length(way) - kSpare, {.Layers = Layers::Walls, .Triggers = false});
}

bool Sight::IsInSomething(Vec3 place) {
    constexpr Vec3 kChest{0, 1.1f, 0};
    constexpr float kAround = 0.2f;  // metres
    return !Physics::Overlap(place + kChest, kAround, {.Layers = Layers::Walls, .Triggers = false}).empty();
}

std::optional<Vec3> Sight::FindHiddenStart(Vec3 goal, std::initializer_list<float> distances) {
    const Camera* camera = Camera::Main();
    // Without a camera Sees is false everywhere, and any place would pass as hidden.
    if (!camera) return std::nullopt;
    float away = Yaw(LookRotation(goal - camera->Obj().Position()));
    constexpr float kBody = 1.9f, kKnee = 0.4f;
    constexpr float kDetour = 2;  // a longer path may lead half around the place, behind a wall
    // At each distance the place straight behind the goal, seen from the camera, comes first, then
    // places ever further round on both sides.
    for (float distance : distances)
        for (float beside : {0.f, 40.f, -40.f, 80.f, -80.f, 120.f, -120.f}) {
            Vec3 wish = goal + Rotate(Euler({0, away + beside, 0}), {0, 0, distance});
            std::optional<Vec3> floor = Navigation::Nearest(wish, 1);
            if (!floor || Sees(*floor + Vec3{0, kBody, 0}) || Sees(*floor + Vec3{0, kBody / 2, 0}) ||
                Sees(*floor + Vec3{0, kKnee, 0}) || IsInSomething(*floor))
                continue;
            NavPath path = Navigation::FindPath(*floor, goal);
            // At a distance of 10 m, a path of 20 m or more is refused.
            if (path.Status == PathStatus::Complete && LengthOf(path.Corners) < kDetour * distance)
                return floor;
        }
    return std::nullopt;
}
