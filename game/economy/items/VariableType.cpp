#include "game/economy/items/VariableType.h"

DESCRIBE(VariableType) {
    FIELDS(ValueType, ValueI, ValueF, ValueS);
}
