#include "game/dev/workshop/shop/DailyMissionsTester.h"

#include "game/ui/daily/DailyMissionsScreen.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"

DESCRIBE(DailyMissionsTester) {
    FIELDS(DailyManager, ScreenTemplate);
    NEEDS(DailyManager, ScreenTemplate);
    METHODS(Init, Refresh, OpenDialog);
}

void DailyMissionsTester::OpenDialog() {
    if (_instancedPopup) World::Destroy(*_instancedPopup);
    auto popup = Zemko::UISystem::DialogPopupBuilder::TryBuild(ScreenTemplate);
    if (!popup) return;
    _instancedPopup = &popup->Obj();
    _instancedPopup->GetComponent<DailyMissionsScreen>()->Init(DailyManager);
    popup->Show();
}
