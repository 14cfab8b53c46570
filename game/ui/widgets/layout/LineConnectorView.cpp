#include "game/ui/widgets/layout/LineConnectorView.h"

DESCRIBE(LineConnectorView) {
    FIELDS(View, Target);
    NEEDS(View);
    METHODS(SetLinePoints);
}

void LineConnectorView::SetLinePoints(Ref<SceneObject> target) {
    Target = target;
    View->Pivot = {0, 0.5f};
    View->Position = {};
}

// The bar is mirrored, so that it grows from its own place towards the target.
void LineConnectorView::Stretch() {
    if (!Target || !View) return;
    SceneObject& bar = View->Obj();
    Vec3 way = Obj().Position() - Target->Position();
    bar.SetLocalScale({-1, 1, 1});
    bar.SetRotation(AxisAngle({0, 0, 1}, std::atan2(way.y, way.x) / kRadians));
    View->SetSize(0, Divide(std::hypot(way.x, way.y), bar.Scale().x));
}
