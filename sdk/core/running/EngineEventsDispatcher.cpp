/*
 * Describes the component with no fields; its behaviour is in the header.
 */
#include "sdk/core/running/EngineEventsDispatcher.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(EngineEventsDispatcher) {}

}  // namespace VelloranSDK::Module::Core
