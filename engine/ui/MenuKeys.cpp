#include "engine/ui/MenuKeys.h"

#include "engine/ui/Control.h"
#include "engine/ui/KeyFinger.h"
#include "engine/ui/Ui.h"

namespace eng {
namespace {

constexpr float kScrollSpeed = 12;  // steps of a wheel a second
constexpr float kAside = 1e5f;      // pixels, more than any way on a screen

Control* ControlAt(Vec2 point) {
    SceneObject* hit = Ui::HitTest(point);
    return hit ? hit->GetComponentInParent<Control>().Get() : nullptr;
}

// The middle of the nearest control that lies that way. One straight ahead is nearer than one beside the way,
// and those that lie more beside it than ahead come last. Without a way: the nearest of all.
std::optional<Vec2> FindNext(Vec2 from, Vec2 way) {
    const Control* current = ControlAt(from);
    std::optional<Vec2> best;
    float least = 1e9f;
    for (const Ref<Control>& control : World::FindAll<Control>()) {
        auto rect = control->Obj().GetComponent<UiRect>();
        if (!rect || control.Get() == current || !control->IsUsable()) continue;
        Vec2 middle = rect->ScreenBox().Centre(), to = middle - from;
        float ahead = Dot(to, way), beside = std::abs(to.x * way.y - to.y * way.x);
        float distance = ahead + 2 * beside + (beside > ahead ? kAside : 0);
        if (way == Vec2{}) distance = Length(to);
        else if (ahead < 1) continue;
        if (distance >= least || ControlAt(middle) != control.Get()) continue;
        least = distance;
        best = middle;
    }
    return best;
}

}  // namespace

void UpdateMenuKeys(float realDelta) {
    if (Input::CapturesMouse || Input::WantsText) return;
    struct {
        const char *key, *button;
        Vec2 way;
    } ways[] = {{"Left", "Pad Left", {-1, 0}},
                {"Right", "Pad Right", {1, 0}},
                {"Up", "Pad Up", {0, 1}},
                {"Down", "Pad Down", {0, -1}}};
    auto choose = [](Vec2 way) {
        Vec2 from = Input::PointerPosition();
        auto next = FindNext(from, way);
        if (!next && !ControlAt(from)) next = FindNext(from, {});
        if (next) Input::Hover(*next, true);
    };
    for (auto& [key, button, way] : ways)
        if ((Input::WentDown(key) && !KeyFinger::IsNamed(key)) ||
            (Input::WentDown(button) && !KeyFinger::IsNamed(button)))
            choose(way);
    for (const char* key : {"Return", "Pad A"}) {
        if (KeyFinger::IsNamed(key)) continue;
        if (Input::WentDown(key)) {
            if (!ControlAt(Input::PointerPosition())) choose({});
            else Input::FingerDown(kMouseLeft, Input::PointerPosition());
        }
        if (Input::WentUp(key)) Input::FingerUp(kMouseLeft, Input::PointerPosition());
    }
    if (Vec2 tilt = Input::StickValue(1); tilt != Vec2{}) Input::Wheel(tilt * (kScrollSpeed * realDelta));
}

}  // namespace eng
