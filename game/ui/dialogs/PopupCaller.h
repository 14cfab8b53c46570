// For scenes: opens a dialog.
#pragma once
#include "game/ui/dialogs/DialogPopup.h"

class PopupCaller : public Component {
    COMPONENT(PopupCaller, Component)
public:
    bool OneInstance = false;  // not while the last one is there
    Ref<Prefab> Reference;
    Ref<Zemko::UISystem::DialogPopup> Instance;  // the last one

    void CallReference() { Open(Reference); }
    void Call(std::string assetKey) { Open(Content::Find<Prefab>(assetKey)); }

private:
    void Open(const Ref<Prefab>&);
};
