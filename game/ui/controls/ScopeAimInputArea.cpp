#include "game/ui/controls/ScopeAimInputArea.h"

DESCRIBE(ScopeAimInputArea) {
    FIELDS(Controlls);
    NEEDS(Controlls);
}
