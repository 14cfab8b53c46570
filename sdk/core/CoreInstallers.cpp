/*
 * Puts the log, the settings and the list of modules into the locator through three installers,
 * all of Instant priority. The log and the settings come from Velloran and are bound as instances,
 * while the modules initializer is bound as a singleton.
 */
#include "sdk/core/CoreInstallers.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {
namespace {

class InstantInstaller : public AbstractServiceInstaller {
public:
    InstallerPriority Priority() const override { return InstallerPriority::Instant; }
};

class LoggerInstaller final : public InstantInstaller {
public:
    const char* Name() const override { return "LoggerInstaller"; }

protected:
    void Install() override {
        Locator().Bind<LoggingSettings>().FromInstance(
            Velloran::Borrow(Velloran::Settings().LoggingSettings));
        Locator().Bind<ILogger>().FromInstance(Velloran::Borrow(Velloran::Logger()));
    }
};

class SettingsInstaller final : public InstantInstaller {
public:
    const char* Name() const override { return "SettingsInstaller"; }

protected:
    void Install() override {
        Locator().Bind<Settings>().FromInstance(Velloran::Borrow(Velloran::Settings()));
        // CoreSettings is a member of the Settings bound above; it gets its own binding so that a
        // class can ask for this part alone.
        Locator().Bind<CoreSettings>().FromInstance(Velloran::Borrow(Velloran::Settings().CoreSettings));
    }
};

class ModulesInitializerInstaller final : public InstantInstaller {
public:
    const char* Name() const override { return "ModulesInitializerInstaller"; }

protected:
    // AbstractModuleInstaller::Install resolves this interface to add each module. It has to be a
    // singleton: with a new object for each request, the modules would end up in separate lists.
    void Install() override { Locator().Bind<IModulesInitializer>().AsSingleton<ModulesInitializer>(); }
};

}  // namespace

void AddCoreInstallers(ServiceLocator& locator) {
    locator.AddInstaller(std::make_shared<LoggerInstaller>());
    locator.AddInstaller(std::make_shared<SettingsInstaller>());
    locator.AddInstaller(std::make_shared<ModulesInitializerInstaller>());
}

}  // namespace VelloranSDK::Module::Core
