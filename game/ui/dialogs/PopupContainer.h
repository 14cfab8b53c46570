// The place of a scene's dialogs, on a canvas of its own before all others.
#pragma once

class PopupContainer : public Component {
    COMPONENT(PopupContainer, Component)
public:
    void OnCreated() override;
};
