#include "game/ui/widgets/layout/RectTransforms.h"

#include "engine/render/camera/Camera.h"
#include "engine/ui/Ui.h"

DESCRIBE(RectTransformFollow) {
    FIELDS(Target, UseWorldTarget, WorldTarget, ClampScreenPosition, ClampPadding);
    METHODS(SetTarget, SetWorldTarget);
}
DESCRIBE(RectTransformRepeater) {
    FIELDS(Origin, Repeater, Position);
    METHODS(SetOrigin, Apply);
}

void RectTransformFollow::SetTarget(Ref<UiRect> target) {
    Target = target;
    Recalculate();
}
void RectTransformFollow::SetWorldTarget(Ref<SceneObject> target) {
    WorldTarget = target;
    Recalculate();
}
void RectTransformFollow::OnEnabled() {
    Ui::BeforeDraw.Add(this, &RectTransformFollow::Recalculate);
    Recalculate();
}
void RectTransformFollow::OnDisabled() {
    Ui::BeforeDraw.Remove(this, &RectTransformFollow::Recalculate);
}

// How far a span must move to lie between two limits; one that is too long is centred.
static float Inward(float from, float to, float low, float high) {
    if (to - from > high - low) return (low + high - from - to) / 2;
    return from < low ? low - from : to > high ? high - to : 0;
}

void RectTransformFollow::Recalculate() {
    auto own = Obj().GetComponent<UiRect>();
    Camera* camera = Camera::Main();
    if (!own || (UseWorldTarget ? !WorldTarget || !camera : !Target)) return;
    if (UseWorldTarget) {
        Vec3 seen = camera->ToScreen(WorldTarget->Position());
        own->SetScreenPosition({seen.x, seen.y});
    } else {
        own->SetScreenPosition(Target->ScreenPosition());
    }
    if (!ClampScreenPosition) return;
    Box box = own->ScreenBox();
    Vec2 low = ClampPadding, high = Ui::Screen - ClampPadding;
    Vec2 way{Inward(box.Min.x, box.Max.x, low.x, high.x), Inward(box.Min.y, box.Max.y, low.y, high.y)};
    own->SetScreenPosition(own->ScreenPosition() + way);
}

void RectTransformRepeater::SetOrigin(Ref<UiRect> origin) {
    Origin = origin;
    Apply();
}
void RectTransformRepeater::Apply() {
    if (Position && Origin && Repeater) Repeater->SetScreenPosition(Origin->ScreenPosition());
}
