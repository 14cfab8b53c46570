#include "game/ui/widgets/ButtonContent.h"

DESCRIBE(ButtonContent) {
    FIELDS(IconView, TextView);
    METHODS(SetIcon, SetText);
}
