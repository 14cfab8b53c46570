// What a level's scripted moments want of the screen. The HUD's canvas is one; a scene may have none.
#pragma once
#include "engine/ui/UiTypes.h"

class IPlayerScreen {
public:
    enum class Answers { Cancel = -1, Failure, Success };
    struct Offer {
        Ref<Prefab> Dialog;
        std::string Placement;     // of the video that pays for it; empty: it is free
        Ref<SceneObject> Pointer;  // what it is about, in the world
    };

    virtual ~IPlayerScreen() = default;
    virtual void ShowControlls() = 0;
    virtual void HideControlls() = 0;
    virtual void ShowStates() = 0;  // his health
    virtual void HideStates() = 0;
    void ShowAll() {
        ShowControlls();
        ShowStates();
    }
    void HideAll() {
        HideControlls();
        HideStates();
    }
    virtual void ResetCrosshairToCenter() = 0;
    virtual Box FightArea() = 0;  // where no control covers his enemies: pixels

    // The answer comes once, whatever happens to the dialog.
    virtual void Ask(const Offer&, std::function<void(Answers)> answer) = 0;
};
