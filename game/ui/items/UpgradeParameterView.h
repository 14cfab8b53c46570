// One parameter of an item, now and after the next upgrade.
#pragma once
#include "engine/ui/text/Label.h"

class UpgradeParameterView : public Component {
    COMPONENT(UpgradeParameterView, Component)
public:
    Ref<Label> NameView, ValueView, NextValueView;
    Ref<SceneObject> SelectionFrame;  // shown on every other row

    void SetData(const std::string& name, const std::string& valueText, const std::string& nextValueText);
    void Select() { ShowFrame(true); }
    void Deselect() { ShowFrame(false); }

private:
    void ShowFrame(bool value) {
        if (SelectionFrame) SelectionFrame->SetActive(value);
    }
};
