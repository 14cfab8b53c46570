// What makes a fair fight, checked in every scene that has one: the shelter protects, both sides have free
// shots, the camera sees the enemies, and there is a way to the next shelter.
#include "engine/animation/Animator.h"
#include "engine/assets/ModelInstance.h"
#include "engine/content/text/ContentCheck.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "game/characters/cover/Shelter.h"
#include "game/core/Layers.h"
#include "game/dev/checks/SceneryCheck.h"
#include "game/dev/checks/ShotCheck.h"
#include "game/levels/fights/Fight.h"
#include "game/levels/fights/GuardWave.h"
#include "game/player/camera/places/CameraOffsetContainer.h"
#include "game/player/camera/places/ShelterCameraConfiguration.h"
#include "game/player/scope/ScopePointController.h"
#include "game/weapons/damage/IDamageable.h"

namespace {

constexpr float kNearest = 13, kFarthest = 47;  // metres from a shelter to the enemies
constexpr size_t kFewest = 3, kMost = 6;        // posts of one fight
constexpr float kApart = 0.7f;                  // metres between two who fight at once
constexpr float kWidestTurn = 50;               // degrees from the shelter's front to an enemy
constexpr float kBody = 0.45f;                  // half the width that a running soldier needs
constexpr float kStep = 0.3f;                   // metres that a post may be above its ground
constexpr float kHead = 1.6f;                   // metres above his feet
constexpr float kNeck = 1.5f;                   // metres above his feet
constexpr float kSpare = 0.05f;                 // metres in front of a target that don't count

// Where the body parts of somebody in cover are, relative to his feet.
struct Body {
    // Used in two spaces: Figure::Pose gives it relative to the feet, and FightCheck::Place turns
    // it into places in the scene.
    Vec3 Helmet, Head, Chest, Hips, Muzzle;
};

// A figure that takes the same poses as in the game.
class Figure {
public:
    // The object sleeps until its model and controller are set, so its components wake with
    // everything they need.
    Figure() : _object(World::CreateAsleep("Figure")) {
        _object.AddComponent<ModelInstance>()->Model = "characters/soldier/body";
        _object.GetComponent<ModelInstance>()->OnBuild();
        _object.AddComponent<Animator>()->Controller =
            Content::Find<AnimatorController>("characters/soldier/motions");
        _object.Wake();
    }
    // The figure lives in the world that is being checked and must not stay behind in it.
    ~Figure() { World::Destroy(_object); }

    // Puts the figure into the pose for this kind of shelter and reads the bones. The figure
    // itself is never moved, which is why the results are relative to its feet and need Place
    // afterwards.
    Body Pose(const Shelter& shelter, bool isOut) {
        bool sits = shelter.Type == Shelter::ShelterType::Sit;
        bool isLeft = shelter.Direction == Shelter::DirectionType::Left;
        // A Sit shelter to the left gives "SitLeft", so leaning out there is "Base.Out.SitLeft".
        // Types other than Sit use the standing poses.
        std::string side = std::string(sits ? "Sit" : "Stand") + (isLeft ? "Left" : "Right");
        auto animator = _object.GetComponent<Animator>();
        animator->Play((isOut ? "Base.Out." : "Base.Cover.") + side, 0, isOut ? 1.f : 0.f);
        // Moves the bones at once, without any time passing; otherwise the lines below would read
        // the pose before.
        animator->Update(0);
        // The offset turns with the bone, so the top of the helmet tilts along with the head.
        auto at = [&](const char* bone, Vec3 offset = {}) {
            SceneObject& object = *animator->Bone(bone);
            return object.Position() + Rotate(object.Rotation(), offset);
        };
        return {at("head", {0, 0.3f, 0}), at("head", {0, 0.12f, 0.05f}), at("upper_chest"), at("hips"),
                at("socket_weapon", {0, 0.054f, 0.56f})};
    }

private:
    SceneObject& _object;
};

// Where a scene's shelters are, in the order of the fights.
struct Stop {
    std::string Fight;
    Vec3 Place;
};

// Checks the fights of one scene, one call of Check for each, and gathers what later checks need:
// Stops for the ways and Shots for CheckShots. The name and the camera belong to the fight at
// hand, so two fights can't be checked at the same time.
class FightCheck {
public:
    explicit FightCheck(const std::string& scene) : _scene(scene) {}

    void Check(const Fight& fight) {
        _name = fight.Obj().Name;
        // Where a part is missing, the rest of the fight can't be judged and the check ends with
        // this one message.
        if (!fight.Shelter) return Say("it has no shelter");
        const Shelter* own = ShelterOf(fight.Shelter);
        if (!own) return Say("{0} has no cover", fight.Shelter->Obj().Path());
        // Noted before the scope is looked at, because the player has to walk to a shelter with a
        // scope as well.
        Stops.push_back({_name, own->Obj().Position()});
        if (auto scope = fight.Shelter->Obj().GetComponent<ScopePointController>())
            return CheckScope(fight, *scope);
        auto waves = fight.Obj().GetComponentsInChildren<GuardWave>(Inactive::Include);
        // CheckFights wakes /Scenery before the rays are cast, so the cover has to lie in there to
        // stop them.
        if (!waves.empty() && !own->Obj().Path().starts_with("/Scenery/"))
            return Say("{0} lies outside of /Scenery", own->Obj().Path());
        _camera = MakeCamera(fight.ShelterCamera ? fight.ShelterCamera->AssetPath : "levels/shelter_camera");
        // Who hides keeps the shelter's own direction, whatever enemy he faces, so one pose serves
        // all posts. The poses for shooting are turned to each enemy instead.
        Body hidden = Place(_figure.Pose(*own, false), own->Obj().Pose());
        for (const Ref<GuardWave>& wave : waves) CheckWave(*wave, *own, hidden);
    }

    std::vector<Stop> Stops;
    std::vector<AimedShot> Shots;

private:
    template <class... A>
    void Say(std::string_view text, const A&... values) {
        LogError("scenes/{0}.scene: {1}: {2}", _scene, _name, Format(text, values...));
    }
    static Ref<ShelterCameraConfiguration> MakeCamera(const std::string& prefab) {
        return Content::Find<Prefab>(prefab)->Instantiate().GetComponent<ShelterCameraConfiguration>();
    }
    static const Shelter* ShelterOf(const Ref<WayPoint>& point) {
        return point ? point->Obj().GetComponentInChildren<Shelter>(Inactive::Include).Get() : nullptr;
    }
    static Body Place(const Body& body, const Pose& at) {
        return {at.Point(body.Helmet), at.Point(body.Head), at.Point(body.Chest), at.Point(body.Hips),
                at.Point(body.Muzzle)};
    }
    // The height is left out, so a figure stays upright even when its enemy is on a roof.
    static Pose Facing(const Shelter& shelter, Vec3 to) {
        Vec3 from = shelter.Obj().Position();
        return {from, LookRotation({to.x - from.x, 0, to.z - from.z})};
    }
    // What stands between two points; empty when nothing does.
    static std::string Between(Vec3 from, Vec3 to) {
        // The ray ends 5 cm before the target, so the surface that the target touches isn't taken
        // for a wall: over 10 m it is 9.95 m long. Triggers stop nothing.
        auto hit = Physics::Ray(from, to - from, Length(to - from) - kSpare, {.Triggers = false});
        return hit ? hit->Object->Path() : "";
    }

    void CheckWave(const GuardWave& wave, const Shelter& own, const Body& hidden) {
        // Guards on call join a fight that is already going on, so their number alone says nothing
        // about it.
        bool isAll = !wave.IsOnCall;  // else others are there already
        if (isAll && (wave.Posts.size() < kFewest || wave.Posts.size() > kMost))
            Say("guards have {0} posts; a fight needs {1} to {2}", wave.Posts.size(), kFewest, kMost);
        for (const Ref<WayPoint>& post : wave.Posts) CheckPost(own, hidden, post);
        // Guards who come one at a time may share a place.
        if (wave.AtOnce > 1) CheckRoom(wave.Posts);
    }

    void CheckRoom(const std::vector<Ref<WayPoint>>& posts) {
        // Compares each pair once, with j below i, and never a post with itself.
        for (size_t i = 0; i < posts.size(); ++i)
            for (size_t j = 0; j < i; ++j)
                if (Length(posts[i]->Obj().Position() - posts[j]->Obj().Position()) < kApart)
                    Say("{0} and {1} are one place: guards would stand in each other", posts[j]->Obj().Path(),
                        posts[i]->Obj().Path());
    }

    // A player behind a scope only needs to see the enemies.
    void CheckScope(const Fight& fight, const ScopePointController& scope) {
        const SceneObject& eye = *scope.ScopeRig->ScopeCamera;
        for (const Ref<GuardWave>& wave : fight.Obj().GetComponentsInChildren<GuardWave>(Inactive::Include))
            for (const Ref<WayPoint>& post : wave->Posts) {
                const Shelter* theirs = ShelterOf(post);
                // Ends the check of this scope altogether, not just of the post.
                if (!theirs) return Say("a post has no cover");
                Body enemy = Place(_figure.Pose(*theirs, true), Facing(*theirs, eye.Position()));
                std::string name = theirs->Obj().Path(), wall = Between(eye.Position(), enemy.Head);
                if (!wall.empty()) Say("the scope doesn't see {0}: {1} is in the way", name, wall);
                // Measured level, from the rig's forward direction to the head. With limits of -30
                // and 30, an enemy at 42 degrees is reported.
                float beside = SignedAngle(eye.Forward(), Flat(enemy.Head - eye.Position()));
                if (beside < scope.YawLimits.x || beside > scope.YawLimits.y)
                    Say("the scope doesn't turn to {0}, {1} degrees aside", name, int(beside));
            }
    }

    // Tests one post from both sides: its distance and ground, then the lines of fire from the
    // enemy to the player and back, and last the camera. Both figures lean out and face each
    // other, except for the hidden player.
    void CheckPost(const Shelter& own, const Body& hidden, const Ref<WayPoint>& post) {
        const Shelter* theirs = ShelterOf(post);
        if (!theirs) return Say("a post has no cover");
        std::string name = theirs->Obj().Path();
        Vec3 here = own.Obj().Position(), there = theirs->Obj().Position();
        float far = Length(there - here);
        if (far < kNearest || far > kFarthest) Say("{0} is {1} m away", name, int(far));
        CheckGround(there + Vec3{0, kHead, 0}, there.y, name);
        // A negative product means that the post's front is more than 90 degrees off the player.
        if (Dot(theirs->Obj().Forward(), here - there) < 0) Say("{0} faces away from the player", name);

        Body enemy = Place(_figure.Pose(*theirs, true), Facing(*theirs, here));
        // Leaning out moves the body aside, perhaps over an edge, so the ground is tested there
        // again, under the hips.
        CheckGround(enemy.Hips, there.y, name + ", where he leans out,");
        Body out = Place(_figure.Pose(own, true), Facing(own, there));
        bool isOpen = own.Type == Shelter::ShelterType::Empty;  // nobody hides at a mounted gun
        // Here a free line is the error, unlike in the tests below: an empty answer means that a
        // bullet reaches the part.
        for (auto [part, at] : {std::pair{"helmet", hidden.Helmet},
                                {"head", hidden.Head},
                                {"chest", hidden.Chest},
                                {"hips", hidden.Hips}})
            if (!isOpen && Between(enemy.Muzzle, at).empty())
                Say("{0} hits the {1} of who hides", name, part);
        if (std::string wall = Between(out.Muzzle, enemy.Head); !wall.empty())
            Say("no free shot at {0}: {1} is in the way", name, wall);
        // The pose holds the gun level, so the muzzle is turned about the chest to the real aim.
        // For an enemy 20 m away and 5 m lower that is 14 degrees, and a muzzle 0.6 m ahead of the
        // chest sinks by 0.15 m, perhaps behind the edge of the cover.
        Vec3 aim = enemy.Chest - out.Chest;  // the gun follows it up and down
        Vec3 muzzle = out.Chest + Rotate(FromTo(Flat(aim), aim), out.Muzzle - out.Chest);
        // Reports just the player's own cover: the thing hit must be the shelter or lie above it
        // in the tree, as "/Scenery/Wall" does for "/Scenery/Wall/Cover".
        if (std::string wall = Between(muzzle, enemy.Chest);
            !wall.empty() && own.Obj().Path().starts_with(wall))
            Say("his own cover stops the shots at {0}", name);
        // The enemy needs a free line to the head of a player who leans out, or the player could
        // shoot without any danger.
        if (std::string wall = Between(enemy.Muzzle, out.Head); !wall.empty())
            Say("{0} can't shoot back: {1} is in the way", name, wall);
        CheckView(own, Facing(own, there), enemy, name);
    }

    // Looks down at most 20 m from a point above the feet. With the feet at 2 and the ground at
    // 1.5, the gap is 0.5 m and is reported.
    void CheckGround(Vec3 from, float feet, const std::string& name) {
        auto ground = Physics::Ray(from, {0, -1, 0}, 20, {.Triggers = false});
        // Without a hit the ground counts as lying at the ray's end: from 1.6 m above the feet
        // that makes a gap of 18.4 m. The gap is then far from negative, so the last line can rely
        // on having a ground.
        float above = feet - (ground ? ground->Point.y : from.y - 20);
        if (above > kStep) Say("{0} has no ground under it for {1} m", name, above);
        if (above < -kStep) Say("{0} lies {1} m deep in {2}", name, -above, ground->Object->Path());
    }

    // Puts the camera where it would be while the player aims at this enemy, and tests its room,
    // its sight and its turn.
    void CheckView(const Shelter& own, const Pose& aiming, const Body& enemy, const std::string& name) {
        // Owner must be set before the offsets are asked for below. Ref takes no const pointer,
        // hence the cast.
        _camera->Owner = Ref<Shelter>(const_cast<Shelter*>(&own));
        Vec3 eye = aiming.Point(_camera->GetOffsetContainer()->ShootOffset->Position());
        // Kept even if something is in the way; CheckShots gets them all after the last fight.
        Shots.push_back({eye, enemy.Chest});
        if (std::string wall = Between(own.Obj().Position() + Vec3{0, kNeck, 0}, eye); !wall.empty())
            Say("the camera has no room behind him: {0} is in the way", wall);
        // The body is tested only when the head is visible, so an enemy gets at most one message
        // about being covered.
        if (std::string wall = Between(eye, enemy.Head); !wall.empty())
            Say("the camera doesn't see {0}: {1} is in the way", name, wall);
        else if (wall = Between(eye, enemy.Chest); !wall.empty())  // the crosshair is drawn there
            Say("the camera sees only the head of {0}: {1} is in the way", name, wall);
        // Measured from the shelter's own front and not from the aiming pose, which is turned to
        // the enemy anyway. The sign is dropped, since both sides have the same limit.
        float beside = std::fabs(SignedAngle(own.Obj().Forward(), enemy.Head - eye));
        if (beside > kWidestTurn) Say("{0} is {1} degrees beside the shelter's front", name, int(beside));
    }

    std::string _scene, _name;
    Figure _figure;
    Ref<ShelterCameraConfiguration> _camera;
};

// Checks the ways between the shelters on the scene's navigation mesh.
void CheckWays(const std::string& scene, const std::vector<Stop>& stops) {
    // The last shelter that can be reached. One that can't be is left out, so the next way is
    // measured from the shelter before it and one fault isn't reported twice.
    std::optional<Vec3> last;
    for (const Stop& stop : stops) {
        // The shelter's place may be a little off the mesh; a metre is allowed.
        auto floor = Navigation::Nearest(stop.Place, 1);
        if (!floor) {
            LogError("scenes/{0}.scene: {1}: nobody gets to the shelter", scene, stop.Fight);
            continue;
        }
        // A path that leads only part of the way counts as none.
        if (last && Navigation::FindPath(*last, *floor).Status != PathStatus::Complete)
            LogError("scenes/{0}.scene: {1}: there is no way from the last shelter, or it is too narrow",
                     scene, stop.Fight);
        last = floor;
    }
}

// Triggers on other layers would catch shots, unless they belong to something that can be damaged.
// Inactive ones are tested too.
void CheckTriggers(const std::string& scene) {
    for (const Ref<Collider>& area : World::FindAll<Collider>(Inactive::Include))
        if (area->IsTrigger && area->Obj().Layer != Layers::Ignored &&
            !area->Obj().GetComponentInParent<IDamageable>(Inactive::Include))
            LogError("scenes/{0}.scene: {1} swallows shots: triggers belong on layer {2}", scene,
                     area->Obj().Path(), Layers::Ignored);
}

// The order matters: the scenery wakes first, because the navigation mesh and the rays need it.
// The shots are handed over after the last fight has added its own. Scenes without fights or
// without scenery are left before any of the slow work.
void CheckFights(const std::string& path) {
    auto fights = World::FindAll<Fight>(Inactive::Include);
    SceneObject* scenery = World::FindObject("Scenery");
    if (fights.empty() || !scenery) return;
    std::string scene = path.substr(path.rfind('/') + 1);
    CheckTriggers(scene);
    World::Wake({scenery});
    CheckScenery(scene);
    // The mesh is begun here and fetched at the end, so the fights are checked without waiting for
    // it. Its cells are half the body's width, 0.225 m. Sharing the result makes it copyable for
    // the closure below.
    auto mesh = Navigation::BuildAhead(kAllLayers, {.Radius = kBody, .Cell = kBody / 2}).share();
    FightCheck check(scene);
    for (auto& fight : fights) check.Check(*fight);
    CheckShots(scene, check.Shots);
    // Runs after this function has returned, so everything is captured by value. Take has to come
    // before CheckWays, which searches the mesh that was taken.
    ContentRule::AtEnd([=, stops = std::move(check.Stops)] {
        if (Navigation::Take(mesh.get())) CheckWays(scene, stops);
    });
}
const ContentRule kFights(".scene", CheckFights);

}  // namespace
