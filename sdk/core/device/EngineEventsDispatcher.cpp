/*
 * Gives EngineEventsDispatcher an empty description, with no fields listed.
 */
#include "sdk/core/device/EngineEventsDispatcher.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(EngineEventsDispatcher) {}

}  // namespace VelloranSDK::Module::Core
