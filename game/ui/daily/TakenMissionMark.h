// For a mission's short row: shows its points, or a mark once they are taken.
#pragma once
#include "engine/core/Component.h"

class DailyMissionItemPreView;

class TakenMissionMark : public Component {
    COMPONENT(TakenMissionMark, Component)
public:
    Ref<DailyMissionItemPreView> Row;
    Ref<SceneObject> Points, Taken;

    void OnStarted() override;
};
