#include "game/ui/map/locations/LocationOpenDialog.h"

#include "engine/core/text/Utf8.h"
#include "game/levels/campaign/ItemNotificationHandler.h"

DESCRIBE(LocationOpenDialog) {
    FIELDS(Dialog, LocationNameView, ItemsContent, ItemViewTemplate);
    METHODS(Close);
}

void LocationOpenDialog::Show(const LocationOpenNotifer::OpenRequest& request,
                              const std::vector<Ref<ItemDataSO>>& items) {
    LocationNameView->SetText(ToUpperUtf8(request.Opened->Name));
    ItemsContent->ClearItems();
    for (const Ref<ItemDataSO>& item : items) {
        if (ItemNotificationHandler::PathOf(*item).empty()) {
            LogInfo("View not exist for {0}", item->DisplayName());
            continue;
        }
        const ItemShopData& shop = item->ShopData;
        ItemsContent->AddNewItem(ItemViewTemplate)
            ->SetData({.Purpose = shop.Name, .Icon = shop.Icon, .RarityType = shop.RarityType});
    }
    Dialog->Show();
}
