#include "game/ui/shop/ShopsPage.h"

DESCRIBE(ShopsPage) {
    FIELDS(Weapons, Clothes, BottomMenu);
    METHODS(Open, Close);
}

void ShopsPage::Open(Ref<ShopSection> shop) {
    Close();
    _open = shop;
    shop->Obj().SetActive(true);
    if (BottomMenu) BottomMenu->Push(_request);
}
void ShopsPage::Close() {
    if (!_open) return;
    std::exchange(_open, nullptr)->Obj().SetActive(false);
    if (BottomMenu) BottomMenu->Release(_request);
}

bool ShopsPage::TryBack() {
    bool wasOpen = bool(_open);
    Close();
    return wasOpen;
}

void ShopsPage::OpenShopItem(Ref<ItemDataSO> item) {
    bool isWorn = bool(Cast<OutfitDataSO>(item.Get()));
    Open(isWorn ? Ref<ShopSection>(Clothes) : Ref<ShopSection>(Weapons));
    for (size_t i = 0; i < _open->Pages.size(); ++i) {
        const Ref<ItemsListSO>& list = _open->Pages[i]->ItemsList;
        if (list && std::find(list->Items.begin(), list->Items.end(), item) != list->Items.end())
            _open->ShowTab(int(i));
    }
    _open->SelectItem(item);
}
