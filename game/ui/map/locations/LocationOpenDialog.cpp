/*
 * Fills the dialog for an opened location with its name in capitals and a card for each item that
 * has a fitting template. The caller chooses the items; the template follows from the item's type
 * or, failing that, from its key. The dialog is shown last, once its cards are in place.
 */
#include "game/ui/map/locations/LocationOpenDialog.h"

#include "engine/core/text/Text.h"
#include "engine/core/text/Utf8.h"
#include "engine/ui/controls/Button.h"
#include "game/economy/items/OutfitDataSO.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/ui/items/ItemViews.h"
#include "game/ui/widgets/layout/RemoveEntry.h"

DESCRIBE(LocationOpenDialog) {
    FIELDS(Dialog, LocationNameView, ItemsContent, WeaponViewTemplate, WearableViewTemplate,
           CharmViewTemplate);
    NEEDS(Dialog, LocationNameView, ItemsContent, WeaponViewTemplate, WearableViewTemplate,
          CharmViewTemplate);
    METHODS(Close);
}

void LocationOpenDialog::Show(const LocationOpenNotifer::OpenRequest& request,
                              const std::vector<Ref<ItemDataSO>>& items) {
    LocationNameView->SetText(ToUpperUtf8(request.Opened->Name));
    for (SceneObject* old : ItemsContent->Obj().Children()) RemoveEntry(*old);
    for (const Ref<ItemDataSO>& item : items) {
        // An item without a template is logged and skipped, so that the others are still
        // announced.
        if (Ref<Prefab> card = TemplateOf(*item)) AddCard(*card, item);
        else LogInfo("View not exist for {0}", item->DisplayName());
    }
    Dialog->Show();
}

Ref<Prefab> LocationOpenDialog::TemplateOf(ItemDataSO& item) const {
    if (auto* weapon = Cast<WeaponDataSO>(&item))  // grenades have no firepower to show
        return weapon->GetTotalDamage() > 0 ? WeaponViewTemplate : CharmViewTemplate;
    if (Cast<OutfitDataSO>(&item)) return WearableViewTemplate;
    // Keys shorter than six characters are compared whole, and case doesn't matter: "Charm_A" gets
    // the charm card, "charm" gets none.
    return EqualsIgnoringCase(item.Key.substr(0, 6), "charm_") ? CharmViewTemplate : nullptr;
}

// The cards are for viewing only; new items stay marked as new in the shops.
void LocationOpenDialog::AddCard(const Prefab& card, const Ref<ItemDataSO>& item) const {
    SceneObject& object = card.Instantiate(&ItemsContent->Obj());
    auto view = object.GetComponent<ShopItemView>();
    view->SetData(item);
    // Follows SetData, so that a mark set there is hidden as well.
    view->NotificationBage->Mark->SetActive(false);
    object.GetComponent<Button>()->SetEnabled(false);
}
