// An actor walks onto the point; the scene does the rest.
#pragma once
#include "game/levels/moments/CutPoint.h"

class CutPoint_Enter : public CutPoint {
    COMPONENT(CutPoint_Enter, CutPoint)
public:
    Hook<Ref<Humanoid>> EnterEvent;

    // Lets the actor move again at a level's end, without giving back the controls.
    void LetGo() {
        if (_actor) _actor->Motion->Enable();
    }

protected:
    void OnActorEnter() override { Begin(PlayIE()); }

private:
    Routine PlayIE();
};
