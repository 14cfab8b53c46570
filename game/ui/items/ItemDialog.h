// What every dialog about one item shows: name, rarity, picture, and its parameters now and after the next
// upgrade.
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
    bool IsMax() const;  // it can't be upgraded further
    void ShowItem();
    void ClearStats();
    void CreateParameterView(const UpgradeableParameter&);
    virtual std::string GetNameText(const UpgradeableParameter&) const;
    virtual std::string GetValueText(const UpgradeableParameter&, int level) const;
    virtual std::string GetNextValueText(const UpgradeableParameter&, int level, int nextLevel) const = 0;

private:
    std::vector<Ref<UpgradeParameterView>> _rows;
};
