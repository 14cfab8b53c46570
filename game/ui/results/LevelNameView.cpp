#include "game/ui/results/LevelNameView.h"

#include "game/core/Services.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/campaign/MissionController.h"
#include "game/levels/manager/LevelManager.h"

DESCRIBE(LevelNameView) {
    FIELDS(TextView);
    NEEDS(TextView);
}

void LevelNameView::OnEnabled() {
    auto manager = The<LevelManager>;
    Ref<LevelInfoSO> level = manager ? manager->CurrentLevel : nullptr;
    Ref<MissionSO> mission = MissionController::Selected;
    std::string text = level ? level->Name : "";
    if (level && mission) {
        auto found = std::find(mission->Levels.begin(), mission->Levels.end(), level);
        if (found != mission->Levels.end())
            text += Format(", level {0} of {1}", found - mission->Levels.begin() + 1, mission->LevelCount());
    }
    TextView->SetText(text);
}
