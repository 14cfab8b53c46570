#include "game/core/scenes/SceneLoaderView.h"

DESCRIBE(SceneLoaderView) {
    FIELDS(WaitDuration);
    METHODS(Show);
}
