// Teaches how to change weapons: the player picks a weapon other than the one in his hands.
#pragma once
#include "game/characters/Humanoid.h"
#include "game/core/components/CanvasGroupFader.h"
#include "game/ui/lessons/TutorialObject.h"
#include "game/ui/lessons/TutorialPointer.h"

class ShotgunLevelTutorial : public TutorialBasedPointer {
    COMPONENT(ShotgunLevelTutorial, TutorialBasedPointer)
public:
    Ref<TutorialObject> Tutorial;
    Ref<CanvasGroupFader> TutorialCanvas;
    Ref<Humanoid> Player;
    float StartDelay = 1;  // seconds
    int SlotIndex = 1;
    Ref<UiRect> SlotRect;

    void OnEnabled() override { StartRoutine(Hint()); }

private:
    Routine Hint();
    void OnSlotClick();
};
