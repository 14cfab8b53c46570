#include "game/player/camera/sight/LastView.h"

#include "engine/ui/Ui.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/body/RagdollController.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/Layers.h"
#include "game/core/Order.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/player/camera/sight/CoverFade.h"
#include "game/player/scope/ScopePointController.h"
#include "game/weapons/targets/AttackTarget.h"
#include "game/weapons/targets/Threat.h"

DESCRIBE(LastView) {
    FIELDS(Player, Paleness, DeathPaleness, Gesture);
    NEEDS(Player);
    METHODS(ShowDeath, ShowWin);
    LATE_ORDER(LateOrder::PlayerCamera);
}

static constexpr float kBall = 0.2f;        // metres that the camera keeps from walls
static constexpr float kTurn = 0.6f;        // seconds that he needs to turn round
static constexpr float kEnough = 0.9f;      // share of the wished distance from him that will do
static constexpr float kTooNear = 6;        // metres: from nearer, only a wide view would show both
static constexpr float kGood = 0.6f;        // from this worth on, no other wish is tried
static constexpr float kBesideKiller = 50;  // degrees: from further round, the killer would look small
static constexpr float kFall = 2.2f;        // metres that a hit throws him back
static constexpr float kLying = 0.3f;       // metres above the ground: the middle of a fallen body
static constexpr float kDeepest = 1;        // metres: a body that falls further, off a roof, is lost
// Offsets from his middle: right, up, ahead. The picture's left always stays free for the page.
static constexpr Vec3 kWin{-1, 0.35f, -3};
// When he dies: the first of these that shows both him and his killer. To look over a tall cover, the camera
// stands further back: from nearby, the view would have to be so wide that the killer was a dot. The last two
// are for places with a wall behind him.
static constexpr Vec3 kDeaths[]{{0, 1.4f, -10}, {0, 3.4f, -13}, {0, 3.6f, -6}, {0, 4.2f, -3}};
// Places of the killer and the body, from 0 in the picture's middle to 1 at its sides: one above the other.
// The killer stands to the right of the page's texts, and the body lies above its buttons.
static constexpr float kKillerUp = 0.56f, kBodyDown = 0.5f, kBothAside = 0.25f, kKillerAside = 0.3f;
// How far apart they may be: less if the killer stands on the left, because he has to stay beside the texts.
static constexpr float kApartIfLeft = 0.55f, kApartIfRight = 0.9f;
static constexpr float kNarrowestView = 12, kWidestView = 60;  // degrees up and down

static bool IsFree(Vec3 from, Vec3 to) {
    return !Physics::Ray(from, to - from, Length(to - from), {.Layers = Layers::Walls, .Triggers = false});
}

// The chest of a standing person, even if he still crouches behind his cover; or the middle of a machine.
static Vec3 ChestOf(const SceneObject& aim) {
    constexpr Vec3 kChest{0, 1.25f, 0};
    auto person = aim.GetComponentInParent<Humanoid>();
    bool isHidden = person && !person->CombatController->LookOut->IsLookOut;
    return isHidden ? person->Obj().Position() + kChest : aim.Position();
}

void LastView::OnStarted() {
    Obj().SetParentKeepingWorld(nullptr);
    GameEvents::WinLevel.Add(this, &LastView::ShowWin);
}
void LastView::OnDestroyed() {
    GameEvents::WinLevel.Remove(this, &LastView::ShowWin);
}

Vec3 LastView::Centre() const {
    Vec3 hips = Player->Controlled->Body->Hips->Position();
    // Any lower, the camera's way from him would begin in the ground.
    float ground = Player->Obj().Position().y;
    if (_moment == Moments::Death) hips.y = std::clamp(hips.y, ground - kDeepest, ground) + kLying;
    return hips;
}

// In that case the camera jumps: on its way out of the scope it would fly through him.
static bool LooksThroughScope() {
    return std::ranges::any_of(World::FindAll<ScopePointController>(), [](const auto& scope) {
        return scope->State() != ScopePointController::ScopeState::Idle;
    });
}

void LastView::Begin(Moments moment, Vec3 ahead) {
    if (_moment != Moments::None || !The<MainCameraSM>) return;
    _moment = moment;
    _centre = Centre();
    ahead = Normalized(Flat(ahead));
    if (moment == Moments::Win) {
        FindRoom(ahead, kWin);
    } else {
        for (Vec3 wish : kDeaths)
            if (_worth < kGood) FindRoom(ahead, wish);
        // The place from which he aimed: a pillar beside him hides nobody there.
        const Camera* camera = Camera::Main();
        if (_worth < kGood && camera)
            FindRoom(ahead, Rotate(Inverse(LookRotation(ahead)), camera->Obj().Position() - _centre));
    }
    _eye = Place(_ahead, _wish) - Player->Obj().Position();
    OnLateFrame();
    const float turn = LooksThroughScope() ? 0 : kTurn;
    // The camera may be showing a rocketeer, say, while another guard kills the player.
    if (moment == Moments::Death) The<MainCameraSM>->ClearLayer(MainCameraSM::CameraGroups::Cinematic, turn);
    The<MainCameraSM>->SetCamera(Ref<SceneObject>(&Obj()), MainCameraSM::CameraGroups::Override, turn);
}

// How far the camera can go until a vehicle or its wreck hides him: they don't fade as crates do.
static float FreeOfVehicles(Vec3 from, Vec3 way) {
    const QueryFilter actors{.Layers = LayerBit(Layers::Actors), .Triggers = false};
    for (const Hit& hit : Physics::SphereSweep(from, kBall, Normalized(way), Length(way), actors))
        if (hit.Distance > 0 && !hit.Object->GetComponentInParent<Humanoid>()) return hit.Distance;
    return Length(way);
}

Vec3 LastView::Place(Vec3 ahead, Vec3 wish) const {
    Vec3 way = Rotate(LookRotation(ahead), wish);
    auto wall = CoverFade::FindWall(_centre, kBall, way, {.Layers = Layers::Walls, .Triggers = false});
    return _centre +
           Normalized(way) * std::min(wall ? wall->Distance : Length(way), FreeOfVehicles(_centre, way));
}

// The visible part of the killer, from shoulder to shoulder: a post in front of half of him is bad, too.
float LastView::SeenOfKiller(Vec3 eye) const {
    constexpr float kShoulder = 0.25f;  // metres from his middle
    Vec3 chest = ChestOf(*_killer), aside = Normalized(Cross(chest - eye, Vec3{0, 1, 0})) * kShoulder;
    return (IsFree(eye, chest - aside) + IsFree(eye, chest) + IsFree(eye, chest + aside)) / 3.f;
}

// The part of the view without a wall nearby: in a niche, the edge of its door would fill half the picture.
static float OpenPartOfView(Vec3 eye, Vec3 ahead) {
    constexpr float kNear = 5;  // metres
    float open = 0;
    for (float aside : {-24.f, -12.f, 12.f, 24.f})
        open += IsFree(eye, eye + Rotate(Euler({0, aside, 0}), ahead) * kNear) / 4.f;
    return open;
}

// Degrees to the right and up, for a camera that looks `ahead`.
static Vec2 DegreesTo(Vec3 way, Vec3 ahead) {
    way = Rotate(Inverse(LookRotation(ahead)), way);
    return Vec2{std::atan2(way.x, way.z), std::atan2(way.y, Length(Flat(way)))} * (1 / kRadians);
}

float LastView::HalfView(Vec3 eye, Vec3 ahead, Vec3 body) const {
    Vec2 apart = DegreesTo(_killerPlace - eye, ahead) - DegreesTo(body - eye, ahead);
    float shape = Ui::Screen.x / Ui::Screen.y;
    float farthest = apart.x < 0 ? kApartIfLeft : kApartIfRight;
    return std::max(apart.y / (kKillerUp + kBodyDown), std::fabs(apart.x) / farthest / shape);
}

// Covers near the camera are faded, but their pattern would still be in the picture.
bool LastView::IsAmongCovers(Vec3 eye, Vec3 ahead) const {
    constexpr float kRoom = 1.3f;  // metres
    const QueryFilter covers{.Layers = Layers::Walls, .Triggers = false};
    bool found = false;
    CoverFade::FindWall(_centre, kBall, eye - _centre, covers, [&](const Collider&) { found = true; });
    return found || std::ranges::any_of(Physics::Overlap(eye + ahead * kRoom, kRoom, covers),
                                        [](const Collider* it) { return bool(CoverFade::FindFading(*it)); });
}

// Tries the wished place and then directions further and further round. Takes the one that shows him best,
// and his killer as well, if it is better than what was found before.
void LastView::FindRoom(Vec3 ahead, Vec3 wish) {
    const bool isDeath = _moment == Moments::Death;
    const float wished = std::max(Length(wish), isDeath ? kTooNear : 0);
    const Vec3 fallen = _centre - ahead * kFall;
    for (float turn : {0.f, 8.f, -8.f, 16.f, -16.f, 25.f, -25.f, 50.f, -50.f, 80.f, -80.f, 115.f, -115.f,
                       150.f, -150.f, 180.f}) {
        if (isDeath && std::fabs(turn) > kBesideKiller) break;
        Vec3 other = Rotate(Euler({0, turn, 0}), ahead), eye = Place(other, wish);
        float worth = std::min(Length(eye - _centre) / wished, kEnough);
        if (isDeath) worth *= Lerp(0.3f, 1.f, OpenPartOfView(eye, other));
        else if (IsAmongCovers(eye, other)) worth *= 0.7f;
        if (_killer) {
            float tooWide = std::max(1.f, 2 * HalfView(eye, other, fallen) / kWidestView);
            worth *= (1 - std::fabs(turn) / 100) * Lerp(0.3f, 1.f, SeenOfKiller(eye)) / (tooWide * tooWide);
        }
        if (worth > _worth) {
            _worth = worth;
            _ahead = other;
            _wish = wish;
        }
    }
}

// The enemy from whose direction the hit came. An enemy who is out of sight from there is less likely.
Ref<SceneObject> LastView::FindKiller(Vec3 toKiller) const {
    constexpr float kWidest = 60, kHidden = 30;  // degrees
    constexpr Vec3 kStanding{0, 1.5f, 0}, kHead{0, 0.35f, 0};
    Ref<SceneObject> killer;
    float least = kWidest;
    AttackTargets::ForEach([&](const AttackTarget& target) {
        if (!Player->Faction.IsEnemy(target.Tag) || !target.AimTransform().GetComponentInParent<Threat>())
            return;
        Vec3 place = target.AimTransform().Position();
        float beside = Angle(Flat(place - Centre()), toKiller);
        Vec3 head = ChestOf(target.AimTransform()) + kHead;
        if (!IsFree(Player->Obj().Position() + kStanding, head)) beside += kHidden;
        if (beside < least) {
            least = beside;
            killer = &target.AimTransform();
        }
    });
    return killer;
}

// The killer glows in a world that turns pale, and he looks over his cover at what he has done.
void LastView::ShowKiller() const {
    constexpr Colour kGlow{1.8f, 0.05f, 0, 1}, kDark{0.3f, 0.3f, 0.3f, 1};
    auto target = _killer->GetComponentInParent<AttackTarget>();
    if (!target) return;
    if (auto person = target->Obj().GetComponentInParent<Humanoid>())
        person->CombatController->SetLookOutForced(true);
    for (const Ref<MeshRenderer>& part : target->Obj().GetComponentsInChildren<MeshRenderer>()) {
        part->Overrides.Set("_EmissionColor", kGlow);
        part->Overrides.Set("_Color", kDark);
    }
}

// If the hit would throw him off a roof and out of the picture, he sinks forward onto his cover instead.
void LastView::KeepFromEdge(Vec3 toKiller) const {
    constexpr float kStep = 0.5f, kDrop = 1;  // metres
    constexpr float kSpeed = 1.5f;            // metres per second
    Vec3 ahead = Normalized(Flat(toKiller)), place = Player->Obj().Position() + Vec3{0, kStep, 0};
    for (float back = kStep; back < kFall; back += kStep) {
        Vec3 above = place - ahead * back;
        if (IsFree(above, above - Vec3{0, kStep + kDrop, 0}))
            return Player->Controlled->Body->RagdollController->ApplyVelocity(ahead * kSpeed);
    }
}

void LastView::ShowDeath(DamageData hit) {
    Vec3 toKiller = Flat(hit.Direction) * -1;
    _hit = hit;
    _killer = FindKiller(toKiller);
    if (_killer) {
        ShowKiller();
        _killerPlace = _killer->Position();
        toKiller = Flat(_killerPlace - Centre());
    }
    if (Length(toKiller) < 0.1f) toKiller = Player->Obj().Forward();
    KeepFromEdge(toKiller);
    Begin(Moments::Death, toKiller);
}

void LastView::ShowWin() {
    const Camera* camera = Camera::Main();
    if (!camera || !Player->Controlled->IsAlive()) return;
    Begin(Moments::Win, Centre() - camera->Obj().Position());
    const HumanoidBody& body = *Player->Controlled->Body;
    body.IKController->DisableLeftHand(false);
    body.GetAnimator->CrossFade(Gesture, 0.4f, body.AnimatorLayersConfig->UpperBodyIndex);
}

// Turns and narrows the view until the killer and the body lie at their places in it.
void LastView::LookAtKiller() {
    Vec3 eye = Obj().Position();
    Quat heading = LookRotation(_ahead);
    Vec2 killer = DegreesTo(_killerPlace - eye, _ahead), body = DegreesTo(_centre - eye, _ahead);
    float shape = Ui::Screen.x / Ui::Screen.y;
    float half = std::clamp(HalfView(eye, _ahead, _centre), kNarrowestView / 2, kWidestView / 2);
    float beside =
        std::min((killer.x + body.x) / 2 - kBothAside * half * shape, killer.x - kKillerAside * half * shape);
    Obj().SetRotation(heading * Euler({kKillerUp * half - killer.y, beside, 0}));
    if (auto camera = Obj().GetComponent<VirtualCamera>()) camera->FieldOfView = 2 * half;
}

void LastView::OnLateFrame() {
    if (_moment == Moments::None) return;
    _passed += Time::Delta;
    _centre = Lerp(_centre, Centre(), Clamp01(Time::Delta * 3));
    bool isDeath = _moment == Moments::Death;
    Quat heading = LookRotation(_ahead);
    // The camera keeps its place while he falls. Otherwise a wall could press it down to him.
    Obj().SetPosition(isDeath ? Player->Obj().Position() + _eye : Place(_ahead, _wish));
    Obj().SetRotation(isDeath ? heading * Euler({12, 0, 0}) : heading);
    if (_killer) {
        _killerPlace = Lerp(_killerPlace, _killer->Position(), Clamp01(Time::Delta * 3));
        LookAtKiller();
    }
    if (isDeath) {
        if (Paleness) Paleness->Power = DeathPaleness * Progress(_passed, 1);
    } else {
        SceneObject& body = Player->Obj();
        body.SetRotation(Slerp(body.Rotation(), LookRotation(_ahead * -1), Clamp01(Time::Delta / kTurn * 4)));
    }
}
