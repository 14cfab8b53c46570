#include "game/ui/offers/RandomCharm.h"

#include "engine/core/text/Utf8.h"
#include "engine/math/Random.h"
#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"

DESCRIBE(OfferController_RandomCharm) {
    FIELDS(CharmsList);
}
DESCRIBE(SpecialOfferRandomCharmDialog) {
    FIELDS(IconView, NameView, PriceView);
    NEEDS(IconView, NameView);
}

std::vector<Ref<ItemDataSO>> OfferController_RandomCharm::Candidates() const {
    std::vector<Ref<ItemDataSO>> found;
    if (!CharmsList || !The<ItemAvailabilityService>) return found;
    const ItemAvailabilityService& items = *The<ItemAvailabilityService>;
    for (const Ref<ItemDataSO>& charm : CharmsList->Items)
        if (charm && items.IsUnlockedByState(*charm) && items.IsVisible(*charm) && !items.IsPurchased(*charm))
            found.push_back(charm);
    return found;
}

bool OfferController_RandomCharm::PrepareDialog(DialogPopup& popup) {
    std::vector<Ref<ItemDataSO>> candidates = Candidates();
    if (candidates.empty()) return false;
    _selectedCharm = Random::Pick(candidates);
    if (auto card = popup.Obj().GetComponent<SpecialOfferRandomCharmDialog>()) card->SetData(_selectedCharm);
    return true;
}
void OfferController_RandomCharm::OnAnswer(Response response) {
    if (response == Response::Success && _selectedCharm) The<ItemAvailabilityService>->Buy(*_selectedCharm);
}

void SpecialOfferRandomCharmDialog::SetData(Ref<ItemDataSO> charm) {
    const ItemShopData& shop = charm->ShopData;
    IconView->Sprite = shop.Icon;
    NameView->SetText("CHARM: " + ToUpperUtf8(shop.Name));
    if (PriceView) PriceView->SetText(GameConfig::FormatNumber(shop.Price.Value));
}
