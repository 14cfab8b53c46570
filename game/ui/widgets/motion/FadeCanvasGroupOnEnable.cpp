#include "game/ui/widgets/motion/FadeCanvasGroupOnEnable.h"

DESCRIBE(FadeCanvasGroupOnEnable) {
    FIELDS(Group, Unfade, FadeTime);
    NEEDS(Group);
}

void FadeCanvasGroupOnEnable::OnFrame() {
    Group->Alpha = MoveToward(Group->Alpha, Unfade ? 0 : 1, Progress(Time::Delta, FadeTime));
}
