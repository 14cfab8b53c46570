/*
 * Describes a component that has no fields of its own.
 */
#include "sdk/debug/views/DebugEntry.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugEntry) {}

}  // namespace VelloranSDK::Module::Debug
