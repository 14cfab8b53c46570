/*
 * Gives Draggable an empty description, as it has no fields.
 */
#include "sdk/debug/Draggable.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(Draggable) {}

}  // namespace VelloranSDK::Module::Debug
