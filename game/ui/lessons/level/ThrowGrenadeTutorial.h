// Teaches how to throw: the player takes a can from its slot. After that he can only throw, until the level
// ends or the scene calls FreeHands.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/characters/Humanoid.h"
#include "game/core/components/CanvasGroupFader.h"

class ThrowGrenadeTutorial : public Component {
    COMPONENT(ThrowGrenadeTutorial, Component)
public:
    Ref<Humanoid> Player;
    Ref<SceneObject> RightSlotsRoot;
    Ref<UiRect> GrenadeSlot;
    Ref<SceneObject> Loker;  // covers all other controls
    Ref<CanvasGroupFader> Fader;
    Ref<Button> SlotRepetier;  // lies over the slot
    Hook<> TakenEvent;

    void FreeHands();  // gives him his gun back, if he had to put it away

    void OnCreated() override;
    void OnEnabled() override;
    void OnLateFrame() override;

private:
    void OnGrenageSlotClick();
};
