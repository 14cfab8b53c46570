/*
 * Holds the parts of a binding that do not depend on the bound type: it records the chosen
 * strategy with the locator and logs mistakes made in a binding.
 */
#include "sdk/core/BindInfo.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

void BindInfoBase::SetStrategy(Strategy strategy) {
    _strategy = strategy;
    // The strategy is stored first, so the object that the locator receives here already carries
    // the choice.
    _locator.OnResolveStrategyDefined(*this);
}

void BindInfoBase::LogNoOption(const char* what, const char* boundType) const {
    // Indexed by the number of the strategy, so the order has to match that enum. A strategy added
    // there needs its name here too, or the lookup runs past the end.
    static constexpr const char* names[] = {"",
                                            "SingletonResolveStrategy",
                                            "TransientResolveStrategy",
                                            "InstanceResolveStrategy",
                                            "MethodResolveStrategy",
                                            "MultipleInstancesResolveStrategy"};
    Velloran::Logger().LogError("No option {0} for {1} {2}", what, boundType, names[int(_strategy)]);
}
void BindInfoBase::LogNoStrategy(const char* boundType) {
    Velloran::Logger().LogError("[ServiceLocator] No resolve strategy was presented for {0}", boundType);
}
void BindInfoBase::LogDoubleSingleton(const char* boundType) {
    Velloran::Logger().LogError("Singleton already registered for {0}", boundType);
}

}  // namespace VelloranSDK::Module::Core
