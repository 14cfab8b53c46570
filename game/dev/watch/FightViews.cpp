#include "game/dev/watch/FightViews.h"

#include "engine/physics/Physics.h"
#include "engine/render/camera/Camera.h"
#include "engine/ui/Ui.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/combat/LookOutController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/Layers.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/dev/watch/LullWatch.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/levels/fights/Sight.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/player/camera/sight/CoverFade.h"

DESCRIBE(FightViews) {}

static constexpr double kEvery = 0.25;            // seconds
static constexpr float kNear = 0.05f;             // metres from the camera to a wall
static constexpr float kLeap = 0.35f, kSpin = 6;  // metres and degrees in one frame
static constexpr Vec3 kHelmet{0, 0.25f, 0};       // its top, relative to the head joint

void FightViews::WriteTo(const std::string& file) {
    _file.open(file);
    if (!_file) throw std::runtime_error(file + ": cannot be written");
    World::Drawing().Add(this, &FightViews::Look);
    GameEvents::HitToPlayerWithDamage.Add(this, &FightViews::OnHit);
    Obj().AddComponent<LullWatch>()->EndEvent.Add(this, &FightViews::OnLull);
}

void FightViews::Look() {
    auto player = The<PlayerHumanoid>;
    if (!player || !player->IsInitialized || !Camera::Main() || Time::Delta == 0) return;
    const Humanoid& body = *player->Controlled;
    bool isHisOwn = The<MainCameraSM>->GetActiveGroup() == int(MainCameraSM::CameraGroups::Base);
    if (!std::exchange(_wasHisOwn, isHisOwn) || !isHisOwn) _lastEye.reset();
    if (!isHisOwn) return;  // a cut scene may jump, and show others
    LookForWalls();
    LookForJumps();
    if (Time::Now < _nextLook || !body.IsAlive() || The<MainCameraSM>->Brain->IsBlending()) return;
    _nextLook = Time::Now + kEvery;
    LookAtFight(body);
}

// Covers that fade in front of the camera hide nobody.
static bool SeesPast(Vec3 point) {
    const Camera& camera = *Camera::Main();
    Vec3 eye = camera.Obj().Position();
    return camera.Shows(point) &&
           !CoverFade::FindWall(eye, 0.01f, point - eye, {.Layers = Layers::Walls, .Triggers = false});
}

// The part of the picture's height that a soldier's visible parts take up, from helmet to foot.
static float SeenHeight(const HumanoidBody& body) {
    constexpr int kSteps = 6;  // from joint to joint
    float height = 0;
    Vec3 above = body.Head->Pose().Point(kHelmet);
    for (const Ref<SceneObject>& joint : {body.Head, body.SpineMid, body.Hips, body.FootLeft}) {
        Vec3 below = joint->Position();
        float all =
            std::fabs(Camera::Main()->ToScreen(above).y - Camera::Main()->ToScreen(below).y) / Ui::Screen.y;
        for (int i = 1; i <= kSteps; ++i)
            if (Sight::Sees(Lerp(above, below, float(i) / kSteps))) height += all / kSteps;
        above = below;
    }
    return height;
}

// Whether his helmet or back hides that point of the picture.
static bool IsBehindHim(const HumanoidBody& his, Vec3 point) {
    constexpr float kHelmetSize = 0.17f, kShoulders = 0.25f;  // metres from their middle
    const Camera& camera = *Camera::Main();
    Vec3 seen = camera.ToScreen(point), head = camera.ToScreen(his.Head->Pose().Point(kHelmet * 0.5f)),
         beside =
             camera.ToScreen(his.Head->Pose().Point(kHelmet * 0.5f) + camera.Obj().Right() * kHelmetSize);
    float size = beside.x - head.x;
    if (std::hypot(seen.x - head.x, seen.y - head.y) < size) return true;
    return head.y - seen.y > size && std::fabs(seen.x - head.x) < size * kShoulders / kHelmetSize;
}

static bool StandsBeforeAim(const HumanoidBot& bot, const Humanoid& player) {
    if (!bot.Controlled->IsAlive() || The<PlayerHumanoid>->Faction.IsEnemy(bot.SelfTarget->Tag)) return false;
    Vec3 aim = player.Body->IKController->LookAtPoint->Position();
    const HumanoidBody& body = *bot.Controlled->Body;
    const Camera& camera = *Camera::Main();
    float away = camera.ToScreen(body.Head->Position()).z;
    return away > 0 && away < camera.ToScreen(aim).z && IsBehindHim(body, aim);
}

// view SECONDS OUT GUARDS UPRIGHT HEIGHT HIS_X HIS_Y HIDDEN UNHURT: how far the player leans out; how many
// guards are in sight, and how many of them from head to foot; the part of the picture's height that they
// fill in total; where the player's head is, from -1 to 1; whether it's hidden; seconds since he was hit.
// behind SECONDS GUARD: the player's own head or back hides a guard whom he could shoot
// friend SECONDS PLACE: a friend stands in the player's line of fire
void FightViews::LookAtFight(const Humanoid& player) {
    const Camera& camera = *Camera::Main();
    const bool isOut = player.CombatController->LookOut->LookOutValue == 1;
    int guards = 0, upright = 0;
    float height = 0;
    for (const Ref<HumanoidBot>& bot : World::FindAll<HumanoidBot>()) {
        const HumanoidBody& body = *bot->Controlled->Body;
        if (isOut && StandsBeforeAim(*bot, player))
            _file << Format("friend {0} {1}\n", Time::Now, bot->Obj().Position());
        if (!bot->Controlled->IsAlive() || !Sight::Sees(body.Head->Pose().Point(kHelmet))) continue;
        ++guards;
        upright += Sight::Sees(body.FootLeft->Position());
        height += SeenHeight(body);
        if (isOut && IsBehindHim(*player.Body, body.Head->Position()) &&
            IsBehindHim(*player.Body, body.SpineMid->Position()))
            _file << Format("behind {0} {1}\n", Time::Now, bot->Obj().Path());
    }
    Vec3 head = player.Body->Head->Position(), seen = camera.ToScreen(head);
    bool isHidden = !SeesPast(head) && !SeesPast(player.Body->SpineMid->Position());
    _file << Format("view {0} {1} {2} {3} {4} {5} {6} {7} {8}\n", Time::Now,
                    player.CombatController->LookOut->LookOutValue, guards, upright, height,
                    seen.x / Ui::Screen.x * 2 - 1, seen.y / Ui::Screen.y * 2 - 1, int(isHidden),
                    Time::Now - _lastHit);
}

// lull SECONDS LENGTH PLACE: how long the player has noticed nothing, and where he is now
void FightViews::OnLull(double seconds, Vec3 place) {
    constexpr double kDull = 9;
    if (seconds > kDull) _file << Format("lull {0} {1:1} {2}\n", Time::Now, seconds, place);
}

// wall SECONDS OBJECT: the camera is in this object, or almost
void FightViews::LookForWalls() {
    if (Time::Now < _nextWall) return;
    auto near = Physics::Overlap(Camera::Main()->Obj().Position(), kNear,
                                 {.Layers = Layers::Walls, .Triggers = false});
    std::erase_if(near, [](const Collider* it) { return bool(CoverFade::FindFading(*it)); });
    if (near.empty()) return;
    _nextWall = Time::Now + kEvery;
    _file << Format("wall {0} {1}\n", Time::Now, near.front()->Obj().Path());
}

// jump SECONDS METRES DEGREES: how far the camera moved and turned in one frame, but not in the one before
void FightViews::LookForJumps() {
    Pose eye = Camera::Main()->Obj().Pose();
    Vec3 way = _lastEye ? eye.Position - _lastEye->Position : Vec3{};
    float leap = Length(way - _lastWay), spin = _lastEye ? Angle(eye.Rotation, _lastEye->Rotation) : 0;
    _lastEye = eye;
    _lastWay = way;
    if (Time::Now < _nextJump || (leap < kLeap && spin < kSpin)) return;
    _nextJump = Time::Now + kEvery;
    _file << Format("jump {0} {1} {2}\n", Time::Now, leap, spin);
}
