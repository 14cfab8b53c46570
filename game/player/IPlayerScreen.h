// What a level's scripted moments need from the screen. The HUD's canvas provides it; a scene may have none.
#pragma once
#include "engine/ui/UiTypes.h"

class IPlayerScreen {
public:
    enum class Answers { Cancel = -1, Failure, Success };
    struct Offer {
        Ref<Prefab> Dialog;
        std::string Placement;     // of the video that pays for the offer; empty: it is free
        Ref<SceneObject> Pointer;  // what the offer is about, in the world
    };

    virtual ~IPlayerScreen() = default;
    virtual void ShowControlls() = 0;
    virtual void HideControlls() = 0;
    virtual void ShowStates() = 0;  // the display of his health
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
    virtual Box FightArea() = 0;  // pixels: the area where no control covers enemies

    // `answer` is called exactly once, whatever happens to the dialog.
    virtual void Ask(const Offer&, std::function<void(Answers)> answer) = 0;
};
