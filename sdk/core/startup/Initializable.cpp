/*
 * Announces a service's result for every status, then marks the service as initialized and calls
 * OnInitialized only after a success.
 */
#include "sdk/core/startup/Initializable.h"

namespace VelloranSDK::Module::Core {

void AbstractInitializable::InvokeOnServiceInitialized(InitializationStatus status) {
    OnServiceInitialized.Raise(this, status);
    if (status != InitializationStatus::Success) return;
    _isInitialized = true;
    OnInitialized();
}

}  // namespace VelloranSDK::Module::Core
