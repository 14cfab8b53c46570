/*
 * Fills the ring, then empties it from the other end, in a routine that runs until the component
 * is disabled.
 */
#include "game/ui/widgets/progress/LoaderView.h"

DESCRIBE(LoaderView) {
    FIELDS(Speed, Loader);
    NEEDS(Loader);
}

Routine LoaderView::Turn() {
    while (true) {
        Loader->FillFromEnd = false;
        for (float fill = 0; fill < 1; co_await NextFrame{}) {
            fill += Time::Delta * Speed;
            ShowPart(fill, -360 * fill);
        }
        Loader->FillFromEnd = true;
        Loader->Fill = 1;
        for (float fill = 1; fill > 0; co_await NextFrame{}) {
            fill -= Time::Delta * Speed;
            // Filling ends near -360 degrees and emptying begins near 720, the same pose, so the
            // ring doesn't jump.
            ShowPart(fill, 720 * fill);
        }
    }
}

void LoaderView::ShowPart(float fill, float degrees) {
    Loader->Fill = Clamp01(fill);
    Loader->Obj().SetLocalRotation(AxisAngle({0, 0, 1}, degrees));
}
