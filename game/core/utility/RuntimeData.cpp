/*
 * Add is TryAdd with an exception: the value stored earlier stays as it was.
 */
#include "game/core/utility/RuntimeData.h"

void RuntimeData::Add(const std::string& key, Any value) {
    if (!TryAdd(key, std::move(value))) throw std::invalid_argument("'" + key + "' is there already");
}
