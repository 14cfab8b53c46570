#include "game/player/loadout/SavedEquipment.h"

#include "game/core/AppContext.h"
#include "game/player/UserData.h"

Ref<PlayerEquipment> SavedEquipment() {
    Ref<AppContext> services = AppContext::Instance;
    return services && services->UserDataModule ? services->UserDataModule->Equipment : nullptr;
}
