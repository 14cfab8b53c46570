// Announces a newly opened location and the items that the shops sell from now on.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/map/locations/LocationOpenNotifer.h"

class LocationOpenDialog : public Component {
    COMPONENT(LocationOpenDialog, Component)
public:
    Ref<Zemko::UISystem::DialogPopup> Dialog;
    Ref<Label> LocationNameView;
    Ref<UiRect> ItemsContent;
    Ref<Prefab> WeaponViewTemplate, WearableViewTemplate, CharmViewTemplate;  // each with a ShopItemView

    void Show(const LocationOpenNotifer::OpenRequest&, const std::vector<Ref<ItemDataSO>>& items);
    void Close() { Dialog->Hide(); }

private:
    Ref<Prefab> TemplateOf(ItemDataSO&) const;  // none for items that no shop has tiles for
    void AddCard(const Prefab& card, const Ref<ItemDataSO>& item) const;
};
