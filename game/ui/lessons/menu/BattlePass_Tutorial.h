// Introduces the season once it has begun: its window opens, with enough points for the first prize.
#pragma once
#include "game/core/components/CanvasGroupFader.h"
#include "game/ui/dialogs/PopupCaller.h"
#include "game/ui/lessons/TutorialPointer.h"

class BattlePass_Tutorial : public TutorialBasedPointer {
    COMPONENT(BattlePass_Tutorial, TutorialBasedPointer)
public:
    Ref<CanvasGroupFader> Locker;  // blocks all touches meanwhile
    Ref<UiRect> OpenBPButton;      // with a PopupCaller
    Hook<> CompleteEvent;          // the window has opened, or couldn't be built
    Hook<> ClosedEvent;            // the window has closed

    void OnEnabled() override { StartRoutine(Open()); }

private:
    Routine Open();
    static void AdjustmentPoints();
};
