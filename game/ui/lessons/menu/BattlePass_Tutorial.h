// The season, shown once it has begun: its window opens, with the first prize within reach.
#pragma once
#include "game/core/components/CanvasGroupFader.h"
#include "game/ui/dialogs/PopupCaller.h"
#include "game/ui/lessons/TutorialPointer.h"

class BattlePass_Tutorial : public TutorialBasedPointer {
    COMPONENT(BattlePass_Tutorial, TutorialBasedPointer)
public:
    Ref<CanvasGroupFader> Locker;  // takes all touches meanwhile
    Ref<UiRect> OpenBPButton;      // with a PopupCaller
    Hook<> CompleteEvent;          // the window is there, or can't be made
    Hook<> ClosedEvent;            // the window is gone

    void OnEnabled() override { StartRoutine(Open()); }

private:
    Routine Open();
    static void AdjustmentPoints();
};
