#include "game/ui/items/UpgradeParameterView.h"

#include "engine/core/text/Utf8.h"

DESCRIBE(UpgradeParameterView) {
    FIELDS(NameView, ValueView, NextValueView, SelectionFrame);
    NEEDS(NameView, ValueView, NextValueView);
}

void UpgradeParameterView::SetData(const std::string& name, const std::string& valueText,
                                   const std::string& nextValueText) {
    NameView->SetText(ToUpperUtf8(name));
    ValueView->SetText(valueText);
    NextValueView->SetText(nextValueText);
    NextValueView->Obj().SetActive(!nextValueText.empty());
}
