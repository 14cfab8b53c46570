// For scenes: hides or locks one thing of the shops, and shows a number beside its picture.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/economy/items/VariableType.h"

class ShopItemUnhider : public Component {
    COMPONENT(ShopItemUnhider, Component)
public:
    std::string Key = "Key";
    void SetHidden(bool hidden);
};

class ShopItemUnlocker : public Component {
    COMPONENT(ShopItemUnlocker, Component)
public:
    std::string Key = "Key";
    void SetUnlocked(bool unlocked);
};

class ShopItemParamView : public Component {
    COMPONENT(ShopItemParamView, Component)
public:
    Ref<Image> IconView;
    Ref<Label> ValueView;
    Ref<VariableType> FirstValue;  // shown until another value is set; may be missing

    void SetValue(float value) { ValueView->SetText(Format("{0}", value)); }

    void OnStarted() override {
        if (FirstValue) SetValue(FirstValue->GetFloat());
    }
};
