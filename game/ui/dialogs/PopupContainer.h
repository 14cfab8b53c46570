// The parent of a scene's dialogs, on its own canvas in front of all others.
#pragma once

class PopupContainer : public Component {
    COMPONENT(PopupContainer, Component)
public:
    void OnCreated() override;
};
