// What the menu's lessons share. A lesson looks where the player is and shows his next step from there, so it
// is the same to it whether he follows the hand, goes another way or comes back later.
#pragma once
#include "game/core/components/CanvasGroupFader.h"
#include "game/ui/equipment/EquipmentScreen.h"
#include "game/ui/lessons/TutorialObject.h"
#include "game/ui/lessons/TutorialPointer.h"

class MenuLesson : public TutorialBasedPointer {
    COMPONENT(MenuLesson, TutorialBasedPointer)
public:
    Ref<TutorialObject> Tutorial;
    Ref<CanvasGroupFader> Line;  // says beside the hand what to do
    Ref<Label> LineText;
    std::vector<std::string> Texts;  // by step; the last two lead out of a shop and back to the map

    void OnEnabled() override;
    void OnFrame() override;
    void OnLateFrame() override;
    void OnDisabled() override;

protected:
    struct Step {
        size_t Text = 0;
        Ref<UiRect> Target;  // none: he waits
        Ref<UiRect> Light;   // what stays bright, if it is more than that
    };
    virtual bool HasLearnt() const = 0;  // with the hand or without it
    virtual Step Next() = 0;
    virtual std::optional<Step> WayBack();  // to the map; none: he is there
    virtual void End() { Tutorial->Complete(); }

    // To a thing's tile in its shop, by its place in the loadout: steps 0 to 2. None: it is selected there.
    std::optional<Step> WayTo(const Ref<ItemDataSO>&, const Ref<Component>& slot);

    static bool CanPay(const GamePurchases::PriceItem& price);
    EquipmentScreen& Equipment() const;
    Ref<UiRect> MissionButton() const;  // of the menu's tabs

private:
    void Show(const Step&);
    void OnPressed();

    Ref<UiRect> _target;
    Ref<ShopItemView> _selectedItemView;  // the tile that he was led to
    bool _isLed = false, _isLearnt = false;
    double _restsUntil = 0;
};
