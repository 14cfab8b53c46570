// What every dialog about one thing shows of it: name, rarity, picture, and its numbers with what the next
// step makes of them.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/economy/items/ItemDataSO.h"

class UpgradeParameterView;

class ItemDialog : public Component {
    COMPONENT(ItemDialog, Component)
public:
    Ref<ItemDataSO> GetItem;
    Ref<Label> NameView, RarityView;
    Ref<Image> IconView;
    Ref<Prefab> ParameterViewTemplate;
    Ref<UiRect> ParemetersContent;

protected:
    bool IsMax() const;  // it has no further step
    void ShowItem();
    void ClearStats();
    void CreateParameterView(const UpgradeableParameter&);
    virtual std::string GetValueText(const UpgradeableParameter&, int level) const;
    virtual std::string GetNextValueText(const UpgradeableParameter&, int level, int nextLevel) const = 0;

private:
    std::vector<Ref<UpgradeParameterView>> _rows;
};
