// Lets a scene's events open a dialog.
#pragma once
#include "game/ui/dialogs/DialogPopup.h"

class PopupCaller : public Component {
    COMPONENT(PopupCaller, Component)
public:
    bool OneInstance = false;  // opens none while the last one still exists
    Ref<Prefab> Reference;
    Ref<Zemko::UISystem::DialogPopup> Instance;  // the last dialog it opened

    void CallReference() { Open(Reference); }
    void Call(std::string assetKey) { Open(Content::Find<Prefab>(assetKey)); }

private:
    void Open(const Ref<Prefab>&);
};
