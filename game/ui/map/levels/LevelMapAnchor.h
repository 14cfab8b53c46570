// A mission's place in the map's scenery. The mission's point in the interface is shown over it, and a tap on
// the place selects the point.
#pragma once
#include "game/ui/map/levels/LevelMapPoint.h"
#include "game/ui/widgets/layout/RectTransforms.h"

class LevelMapAnchor : public Component {
    COMPONENT(LevelMapAnchor, Component)
public:
    void Init(Ref<LevelMapPoint> point);
    void SetPoint(Ref<LevelMapPoint> point);
    void SetSelected(bool value);

    void OnEnabled() override { UpdateFollower(); }

private:
    void UpdateFollower();
    void OnPointSelected() { SetSelected(true); }
    void OnPointDeselected() { SetSelected(false); }

    Ref<RectTransformFollow> _pointFollow;
    Ref<SceneObject> _selectedView, _normalView;
};
