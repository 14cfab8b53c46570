#include "game/ui/season/BattlePassOpener.h"

DESCRIBE(BattlePassOpener) {}
