#include "game/ui/offers/dialogs/SpecialOfferWeaponItem.h"

#include "engine/core/text/Utf8.h"
#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"

DESCRIBE(SpecialOfferWeaponItem) {
    FIELDS(WeaponData, NameView, DamageView);
    NEEDS(NameView, DamageView);
}

void SpecialOfferWeaponItem::OnEnabled() {
    if (!WeaponData || !The<ItemAvailabilityService>) return;
    NameView->SetText(ToUpperUtf8(WeaponData->ShopData.Name));
    DamageView->SetText(GameConfig::FormatNumber(WeaponData->GetTotalDamage()));
}
