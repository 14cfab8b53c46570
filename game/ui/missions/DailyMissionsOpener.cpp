#include "game/ui/missions/DailyMissionsOpener.h"

#include "game/core/Services.h"
#include "game/levels/missions/DailyMissionsManager.h"
#include "game/ui/missions/DailyMissionsScreen.h"

DESCRIBE(DailyMissionsOpener) {}

void DailyMissionsOpener::OnLoaded(Zemko::UISystem::DialogPopup& popup) {
    popup.Obj().GetComponent<DailyMissionsScreen>()->Init(The<DailyMissionsManager>);
}
