// The place of a scene's dialogs, on a canvas of its own before all others.
#pragma once

class PopupContainer : public Component {
    COMPONENT(PopupContainer, Component)
public:
    static Ref<PopupContainer> TryGet();  // none where the scene has none

    void OnStarted() override;

private:
    static inline Ref<PopupContainer> _instance;
};
