// How to throw: the player takes a can from its slot. From then on he only throws, until the level ends or
// the scene frees his hands.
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
    Ref<SceneObject> Loker;  // over all other controls
    Ref<CanvasGroupFader> Fader;
    Ref<Button> SlotRepetier;  // lies over the slot
    Hook<> TakenEvent;

    void FreeHands();  // he has his gun back, if he had to lay it down

    void OnCreated() override;
    void OnEnabled() override;
    void OnLateFrame() override;

private:
    void OnGrenageSlotClick();
};
