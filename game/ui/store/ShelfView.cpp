#include "game/ui/store/ShelfView.h"

DESCRIBE(ShelfView) {
    FIELDS(Tiles);
    NEEDS(Tiles);
}
