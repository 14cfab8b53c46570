#include "game/ui/daily/DailyMissionsOpener.h"

#include "game/core/Services.h"
#include "game/levels/daily/DailyMissionsManager.h"
#include "game/ui/daily/DailyMissionsScreen.h"

DESCRIBE(DailyMissionsOpener) {}

void DailyMissionsOpener::OnLoaded(Zemko::UISystem::DialogPopup& popup) {
    popup.Obj().GetComponent<DailyMissionsScreen>()->Init(The<DailyMissionsManager>);
}
