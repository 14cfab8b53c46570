/*
 * Refreshes a control through two functions: one says whether a refresh is due, the other supplies
 * the state handed to the derived class.
 */
#include "sdk/debug/elements/DebugObjectWithStateUpdate.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugObjectWithStateUpdate) {}

void DebugObjectWithStateUpdate::InitUpdate(Check isUpdateNeeded, Check activityCheck) {
    // An empty check must not replace the default, because UpdateActivityIfNeeded calls it without
    // a test.
    if (isUpdateNeeded) IsUpdateNeeded = std::move(isUpdateNeeded);
    ActivityCheck = std::move(activityCheck);
    UpdateActivity(ActivityCheck());
}
void DebugObjectWithStateUpdate::UpdateActivity() {
    if (ActivityCheck) UpdateActivity(ActivityCheck());
}
void DebugObjectWithStateUpdate::UpdateActivityIfNeeded() {
    // Inactive objects are passed over before their check is even called.
    if (Obj().Active() && IsUpdateNeeded()) UpdateActivity();
}

}  // namespace VelloranSDK::Module::Debug
