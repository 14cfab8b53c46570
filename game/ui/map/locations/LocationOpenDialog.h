// Says that a location has opened, and what the shops sell from now on.
#pragma once
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/map/locations/LocationOpenNotifer.h"
#include "game/ui/results/RewardsBlockView.h"

class LocationOpenDialog : public Component {
    COMPONENT(LocationOpenDialog, Component)
public:
    Ref<Zemko::UISystem::DialogPopup> Dialog;
    Ref<Label> LocationNameView;
    Ref<RewardsBlockView> ItemsContent;
    Ref<Prefab> ItemViewTemplate;  // with a RewardItemView

    void Show(const LocationOpenNotifer::OpenRequest&, const std::vector<Ref<ItemDataSO>>& items);
    void Close() { Dialog->Hide(); }
};
