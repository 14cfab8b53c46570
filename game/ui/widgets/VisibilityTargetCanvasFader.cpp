#include "game/ui/widgets/VisibilityTargetCanvasFader.h"

DESCRIBE(VisibilityTargetCanvasFader) {
    FIELDS(Fader);
    NEEDS(Fader);
}
