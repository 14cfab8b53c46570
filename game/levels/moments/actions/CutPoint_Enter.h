// Somebody walks onto the point; the scene does the rest.
#pragma once
#include "game/levels/moments/CutPoint.h"

class CutPoint_Enter : public CutPoint {
    COMPONENT(CutPoint_Enter, CutPoint)
public:
    Hook<Ref<Humanoid>> EnterEvent;

    // Without his controls, at a level's end.
    void LetGo() {
        if (_actor) _actor->Motion->Enable();
    }

protected:
    void OnActorEnter() override { Begin(PlayIE()); }

private:
    Routine PlayIE();
};
