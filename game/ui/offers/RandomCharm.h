// Offers one of the charms that the player doesn't have yet.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "game/economy/items/ItemsListSO.h"
#include "game/ui/offers/OfferController.h"

class OfferController_RandomCharm : public OfferController {
    COMPONENT(OfferController_RandomCharm, OfferController)
public:
    Ref<ItemsListSO> CharmsList;

    bool IsAvailable() override { return !Candidates().empty(); }

protected:
    bool PrepareDialog(DialogPopup&) override;
    void OnAnswer(Response) override;

private:
    std::vector<Ref<ItemDataSO>> Candidates() const;

    Ref<ItemDataSO> _selectedCharm;
};

// Shows in the offer's dialog which charm it is.
class SpecialOfferRandomCharmDialog : public Component {
    COMPONENT(SpecialOfferRandomCharmDialog, Component)
public:
    Ref<Image> IconView;
    Ref<Label> NameView, PriceView;

    void SetData(Ref<ItemDataSO> charm);
};
