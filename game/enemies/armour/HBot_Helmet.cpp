#include "game/enemies/armour/HBot_Helmet.h"

DESCRIBE(HBot_Helmet) {}
