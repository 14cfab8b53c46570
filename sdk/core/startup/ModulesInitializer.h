// Starts the SDK's modules one after another, in the order of ModuleType.
#pragma once
#include <map>

#include "sdk/core/BindInfo.h"
#include "sdk/core/ServiceInstaller.h"
#include "sdk/core/startup/InitObserver.h"

namespace VelloranSDK::Module::Core {

class IModulesInitializer : public eng::Object {
    BINDABLE(IModulesInitializer)
public:
    eng::Event<ModuleType> OnModuleInitialized;
    eng::Event<float> ModuleInitializationProgress;  // 0 to 1

    virtual bool AddInitializer(IModuleInitializer*) = 0;  // false when refused, with a line in the log
    virtual eng::Routine InitializeAllModules() = 0;
    virtual bool IsModuleInitialized(ModuleType) const = 0;
    virtual bool TrySetModuleActive(ModuleType, bool active) = 0;  // false once it has started
};

class ModulesInitializer final : public IModulesInitializer, public IResolvable {
    BINDABLE(ModulesInitializer, IModulesInitializer)
public:
    void ResolveDependencies(ServiceLocator&) override;
    bool AddInitializer(IModuleInitializer*) override;
    eng::Routine InitializeAllModules() override;
    bool IsModuleInitialized(ModuleType) const override;
    bool TrySetModuleActive(ModuleType, bool active) override;

private:
    ServiceLocator* _locator = nullptr;
    std::map<ModuleType, bool> _active;
    std::map<ModuleType, IModuleInitializer*> _initializers;
    bool _isInitialized = false;
};

}  // namespace VelloranSDK::Module::Core
