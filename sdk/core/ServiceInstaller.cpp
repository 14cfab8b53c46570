/*
 * Gives installers their locator, the global one if none was set, and defines the installation
 * step that module installers share.
 */
#include "sdk/core/ServiceInstaller.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

ServiceLocator& AbstractServiceInstaller::Locator() const {
    return _locator ? *_locator : Velloran::ServiceLocator();
}

void AbstractModuleInstaller::Install() {
    if (IsModuleNeedToBeInstalled()) InstallModule();
    // Runs even if InstallModule was skipped; without a bound IModulesInitializer nothing is
    // added.
    if (auto modules = Locator().Resolve<IModulesInitializer>()) modules->AddInitializer(this);
}

const CoreSettings& AbstractModuleInstaller::CoreSettings() {
    return Velloran::Settings().CoreSettings;
}

}  // namespace VelloranSDK::Module::Core
