#include "game/ui/widgets/motion/ImageHighlight.h"

DESCRIBE(ImageHighlight) {
    FIELDS(Fader);
    NEEDS(Fader);
    METHODS(Highlight);
}

void ImageHighlight::Highlight() {
    Fader->ShowForce();
    Fader->HideDelay(1);
}
