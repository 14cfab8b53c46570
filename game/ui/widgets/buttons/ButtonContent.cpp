#include "game/ui/widgets/buttons/ButtonContent.h"

DESCRIBE(ButtonContent) {
    FIELDS(IconView, TextView);
    NEEDS(IconView, TextView);
    METHODS(SetIcon, SetText);
}
