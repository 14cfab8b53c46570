// The base of the menu's lessons. A lesson checks which page the player is on and shows the next step from
// there, so it works whether he follows the hand, takes another route or comes back later.
#pragma once
#include "game/core/components/CanvasGroupFader.h"
#include "game/ui/equipment/EquipmentScreen.h"
#include "game/ui/lessons/TutorialObject.h"
#include "game/ui/lessons/TutorialPointer.h"

class MenuLesson : public TutorialBasedPointer {
    COMPONENT(MenuLesson, TutorialBasedPointer)
public:
    Ref<TutorialObject> Tutorial;
    Ref<CanvasGroupFader> Line;  // the instruction shown next to the hand
    Ref<Label> LineText;
    std::vector<std::string> Texts;  // one per step; the last two lead out of a shop and back to the map

    void OnEnabled() override;
    void OnFrame() override;
    void OnLateFrame() override;
    void OnDisabled() override;

protected:
    struct Step {
        size_t Text = 0;
        Ref<UiRect> Target;  // none: the hand waits
        Ref<UiRect> Light;   // the part that stays bright, if larger than Target
    };
    virtual bool HasLearnt() const = 0;  // whether or not he followed the hand
    virtual Step Next() = 0;
    virtual std::optional<Step> WayBack();  // the next step to the map; none: he is there
    virtual void End() { Tutorial->Complete(); }

    // The next step (0 to 2) to an item's tile in its shop, by way of its slot. None: the item is selected.
    std::optional<Step> WayTo(const Ref<ItemDataSO>&, const Ref<Component>& slot);

    static bool CanPay(const GamePurchases::PriceItem& price);
    EquipmentScreen& Equipment() const;
    Ref<UiRect> MissionButton() const;  // the map's button in the menu's tabs

private:
    void Show(const Step&);
    void OnPressed();

    Ref<UiRect> _target;
    Ref<ShopItemView> _selectedItemView;  // the tile that he was last led to
    bool _isLed = false, _isLearnt = false;
    double _restsUntil = 0;
};
