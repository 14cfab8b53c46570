// Binds what every other installer relies on: the log, the settings and the list of modules.
#pragma once

namespace VelloranSDK::Module::Core {

class ServiceLocator;
void AddCoreInstallers(ServiceLocator&);

}  // namespace VelloranSDK::Module::Core
