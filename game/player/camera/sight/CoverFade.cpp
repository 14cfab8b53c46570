/*
 * Dissolves covers that stand between the camera and the player's head or hips, and cuts open
 * those close to the camera. Each late frame marks the covers anew in `_looks`, moves every entry
 * towards its goal, writes the result to the renderer and then drops entries that are back to
 * normal. FindFading decides what counts as a cover, and FindWall uses it to pass through covers
 * and stop at the first real wall.
 */
#include "game/player/camera/sight/CoverFade.h"

#include "engine/render/camera/Camera.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/core/Order.h"
#include "game/player/PlayerHumanoid.h"

DESCRIBE(CoverFade) {
    FIELDS(Player, CoverLayers);
    NEEDS(Player);
    LATE_ORDER(LateOrder::CameraRig);
}

// Metres: wider things are walls. Lower things are floors, unless they are small, like bricks and cans.
static constexpr float kWidest = 4.6f, kLowest = 0.5f, kSmall = 1;
static constexpr float kNear = 2;  // metres from the camera: surfaces this near are cut open
// The most that a cover dissolves, and how fast: 0.75 / 5 = 0.15 seconds each way.
static constexpr float kGone = 0.75f, kPerSecond = 5;
static constexpr float kBall = 0.15f;

static bool IsCoverSized(const MeshData& mesh) {
    Vec3 size = mesh.Half * 2;
    // The height picks the limit: a block 3 m wide and 1.2 m high fades, at 0.4 m high it would
    // have to be narrower than 1 m.
    return std::max(size.x, size.z) < (size.y > kLowest ? kWidest : kSmall) && !mesh.Vertices.empty();
}

Ref<MeshRenderer> CoverFade::FindFading(const Collider& collider) {
    Ref<MeshRenderer> renderer = collider.Obj().GetComponentInParent<MeshRenderer>();
    // Null means a wall, and so does a collider without a mesh to fade.
    return renderer && renderer->Mesh && IsCoverSized(*renderer->Mesh) ? renderer : nullptr;
}

std::optional<Hit> CoverFade::FindWall(Vec3 from, float radius, Vec3 way, const QueryFilter& filter,
                                       const Visit& visit) {
    constexpr float kIntoIt = 0.01f;  // the next cast starts inside the cover and so misses it
    float far = Length(way), gone = 0;
    Vec3 ahead = Normalized(way);
    while (gone < far) {
        auto hit = Physics::SphereCast(from + ahead * gone, radius, ahead, far - gone, filter);
        if (!hit) return std::nullopt;
        // The cast measured from its own start. With a cover at 1 m, the next cast starts at 1.01,
        // and a wall 0.5 m further on is reported at 1.51.
        hit->Distance += gone;
        if (!FindFading(*hit->Collider)) return hit;
        if (visit) visit(*hit->Collider);
        gone = hit->Distance + kIntoIt;
    }
    return std::nullopt;
}

void CoverFade::Add(const Collider& collider, bool isBetween) {
    Ref<MeshRenderer> renderer = FindFading(collider);
    if (!renderer) return;
    Add(renderer, isBetween);
    for (SceneObject* part : renderer->Obj().Children())  // such as the plates on a block
        if (auto piece = part->GetComponent<MeshRenderer>()) Add(piece, isBetween);
}

void CoverFade::Add(const Ref<MeshRenderer>& renderer, bool isBetween) {
    auto known = std::find_if(_looks.begin(), _looks.end(),
                              [&](const Look& look) { return look.Renderer == renderer; });
    if (known == _looks.end()) known = _looks.insert(known, {renderer});
    // The flags add up, as one cover can be both near and between in the same frame.
    if (isBetween) known->IsBetween = true;
    else known->IsNear = true;
}

void CoverFade::OnLateFrame() {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const HumanoidBody& body = *Player->Controlled->Body;
    QueryFilter covers{.Layers = LayerBits(CoverLayers), .Triggers = false};
    Vec3 eye = camera->Obj().Position();
    // Only the marks are cleared. The entries stay, so that `Gone` can run back to 0 after a cover
    // is out of the way.
    for (Look& look : _looks) look.IsBetween = look.IsNear = false;
    for (const Ref<SceneObject>& part : {body.Head, body.Hips}) {
        Vec3 way = part->Position() - eye;
        // The wall itself doesn't matter here, only the covers visited on the way to it.
        FindWall(eye, kBall, way, covers, [this](const Collider& cover) { Add(cover, true); });
    }
    std::array<Collider*, 32> near;
    size_t count = Physics::Overlap(eye, kNear, near, covers);
    for (size_t i = 0; i < count; ++i) Add(*near[i], false);
    for (Look& look : _looks) Show(look);
    // Must follow Show, which has just written zeros for such an entry; dropped earlier, its
    // renderer would stay cut open.
    std::erase_if(_looks,
                  [](const Look& look) { return !look.Renderer || (!look.IsNear && look.Gone == 0); });
}

void CoverFade::Show(Look& look) {
    if (!look.Renderer) return;
    look.Gone = MoveToward(look.Gone, look.IsBetween ? kGone : 0, Time::Delta * kPerSecond);
    // Clipping stays on while the cover fades back in, until `Gone` reaches 0.
    look.Renderer->Overrides.Set("_ClipingWeight", look.IsNear || look.Gone > 0 ? 1.f : 0.f);
    look.Renderer->Overrides.Set("_Dissolve", look.Gone);
}

void CoverFade::OnDisabled() {
    for (Look& look : _looks) {
        look.IsNear = look.IsBetween = false;
        // With no marks and nothing gone, Show writes zeros at once instead of fading, since the
        // entries are forgotten right after.
        look.Gone = 0;
        Show(look);
    }
    _looks.clear();
}
