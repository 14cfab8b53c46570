// Improves a thing step by step: its numbers now and after the next step, and what that costs.
#pragma once
#include "game/economy/items/ItemDataSO.h"
#include "game/ui/widgets/ButtonContent.h"
#include "game/ui/widgets/SuccessfulActionView.h"

class UpgradeParameterView : public Component {
    COMPONENT(UpgradeParameterView, Component)
public:
    Ref<Label> NameView, ValueView, NextValueView;
    Ref<SceneObject> SelectedView;  // every other row

    void SetData(const std::string& name, const std::string& value, const std::string& next, bool selected);
};

class UpgradeItemDialog : public Component {
    COMPONENT(UpgradeItemDialog, Component)
public:
    Ref<ItemDataSO> GetItem;
    Ref<Label> NameView, RarityView, CurrentMainStatView, UpgradeMainStatView;
    Ref<Image> IconView;
    Ref<Prefab> ParameterViewTemplate;
    Ref<UiRect> ParemetersContent;
    std::vector<std::string> _showParameterNames;  // none: all of the table
    Ref<ButtonContent> UpgradeButton;
    Ref<SuccessfulActionView> SuccessfulView;  // may be missing
    Hook<> UpgradeEvent;

    void SetData(Ref<ItemDataSO> item);
    void UpdateView();
    void TryUpgrade();

    void OnCreated() override;

private:
    int GetMainStat(int level) const;
    void FillStats();
    void CreateParameterView(const UpgradeableParameter&);

    std::vector<Ref<UpgradeParameterView>> _rows;
};
