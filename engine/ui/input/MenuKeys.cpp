#include "engine/ui/input/MenuKeys.h"

#include "engine/core/PerRun.h"
#include "engine/ui/Ui.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/input/KeyFinger.h"

namespace eng {
namespace {

constexpr float kScrollSpeed = 12;               // steps of a wheel a second
constexpr float kOutside = 1e4f, kAside = 1e5f;  // pixels, more than any distance on a screen
constexpr float kNever = 1e9f;
constexpr const char* kTapKeys[] = {"Return", "Pad A"};

struct MenuState {
    Ref<Control> Chosen;
    bool IsTilted = false;  // the left stick
    std::string TapKey;     // holds what it has pressed
};
PerRun<MenuState> gState;

Control* ControlAt(Vec2 point) {
    SceneObject* hit = Ui::HitTest(point);
    return hit ? hit->GetComponentInParent<Control>().Get() : nullptr;
}

Ref<ScrollView> ListOf(const Control* control) {
    return control ? control->Obj().GetComponentInParent<ScrollView>() : nullptr;
}

// How far away a control counts for a step in that direction. Controls straight ahead count as nearer than
// those to the side. Those more to the side than ahead come last, and never for left or right, so that a row
// ends at its last button. Without a direction, only the distance counts.
float Distance(Vec2 to, Vec2 way, bool isInList) {
    if (way == Vec2{}) return Length(to);
    float ahead = Dot(to, way), beside = std::abs(to.x * way.y - to.y * way.x);
    bool isAside = beside > ahead;
    if (ahead < 1 || (isAside && way.x != 0)) return kNever;
    return ahead + 2 * beside + (isAside ? kAside : 0) + (isInList ? 0 : kOutside);
}

// The nearest control in that direction, or the nearest of all without a direction. In a list, its other
// controls come first, even when they are scrolled out of sight.
Ref<Control> FindNext(Vec2 from, Vec2 way) {
    const Control* current = ControlAt(from);
    Ref<ScrollView> list = way == Vec2{} ? nullptr : ListOf(current);
    Ref<Control> best;
    float least = kNever;
    for (const Ref<Control>& control : World::FindAll<Control>()) {
        auto rect = control->Obj().GetComponent<UiRect>();
        if (!rect || control.Get() == current || !control->IsUsable()) continue;
        Vec2 middle = rect->ScreenBox().Centre();
        bool isInList = list && ListOf(control.Get()) == list;
        float distance = Distance(middle - from, way, isInList);
        if (distance >= least) continue;
        bool isHidden = isInList && !list->Obj().GetComponent<UiRect>()->ScreenBox().Contains(middle);
        if (!isHidden && ControlAt(middle) != control.Get()) continue;
        least = distance;
        best = control;
    }
    return best;
}

Ref<Control> FindDefault() {
    for (const Ref<Control>& control : World::FindAll<Control>()) {
        if (!control->IsDefault || !control->IsUsable()) continue;
        auto rect = control->Obj().GetComponent<UiRect>();
        if (rect && ControlAt(rect->ScreenBox().Centre()) == control.Get()) return control;
    }
    return nullptr;
}

void Choose(const Ref<Control>& control) {
    Ref<UiRect> rect = control ? control->Obj().GetComponent<UiRect>() : nullptr;
    if (!rect) return;
    if (auto list = ListOf(control.Get())) list->Reveal(rect->ScreenBox());
    Input::Hover(rect->ScreenBox().Centre(), true);
    gState->Chosen = control;
}

// The left stick takes one step each time it is tilted.
Vec2 TakeStickStep() {
    Vec2 tilt = Input::StickValue(0);
    bool isTilted = Length(tilt) > (gState->IsTilted ? 0.1f : 0.3f);
    if (std::exchange(gState->IsTilted, isTilted) || !isTilted) return {};
    if (std::abs(tilt.x) > std::abs(tilt.y)) return {tilt.x > 0 ? 1.f : -1.f, 0};
    return {0, tilt.y > 0 ? 1.f : -1.f};
}

void ChooseNext(Vec2 way) {
    Vec2 from = Input::PointerPosition();
    Ref<Control> next = FindNext(from, way);
    if (!next) next = ControlAt(from);  // what lies under the hidden mouse pointer
    if (!next) next = FindNext(from, {});
    Choose(next);
}

void FollowWays() {
    constexpr struct {
        const char *Key, *Button;
        Vec2 Way;
    } ways[] = {{"Left", "Pad Left", {-1, 0}},
                {"Right", "Pad Right", {1, 0}},
                {"Up", "Pad Up", {0, 1}},
                {"Down", "Pad Down", {0, -1}}};
    auto isPressed = [](const char* key) { return Input::WentDown(key) && !KeyFinger::IsNamed(key); };
    for (auto& [key, button, way] : ways)
        if (isPressed(key) || isPressed(button)) ChooseNext(way);
    if (Vec2 way = TakeStickStep(); way != Vec2{}) ChooseNext(way);
}

// Presses the chosen control. When none is chosen, presses the default control, or only chooses the nearest.
void PressChosen() {
    if (!ControlAt(Input::PointerPosition())) {
        Ref<Control> usual = FindDefault();
        if (!usual) return ChooseNext({});
        Choose(usual);
    }
    Input::FingerDown(kMouseLeft, Input::PointerPosition());
}

}  // namespace

bool IsForChosen(const std::string& key) {
    if (std::find(std::begin(kTapKeys), std::end(kTapKeys), key) == std::end(kTapKeys)) return false;
    return gState->Chosen && Input::IsPointingByKeys() &&
           ControlAt(Input::PointerPosition()) == gState->Chosen.Get();
}

bool AnyWentDown(const std::vector<std::string>& keys) {
    return std::any_of(keys.begin(), keys.end(),
                       [](const std::string& key) { return Input::WentDown(key) && !IsForChosen(key); });
}

void UpdateMenuKeys(float realDelta) {
    bool isMenu = !Input::CapturesMouse && !Input::WantsText;
    if (isMenu) FollowWays();
    for (const char* key : kTapKeys) {
        if (isMenu && Input::WentDown(key) && !KeyFinger::IsNamed(key)) {
            PressChosen();
            gState->TapKey = key;
        }
        if (Input::WentUp(key) && gState->TapKey == key) {  // whatever has opened meanwhile
            Input::FingerUp(kMouseLeft, Input::PointerPosition());
            gState->TapKey.clear();
        }
    }
    if (!isMenu) return;
    if (Vec2 tilt = Input::StickValue(1); tilt != Vec2{}) Input::Wheel(tilt * (kScrollSpeed * realDelta));
}

}  // namespace eng
