// Another service that a class uses, declared as its member:
//     class Window {
//         Core::Needed<IScreenOrientationService> _screen;
// It is looked up at each use, because some services are bound only after the class is created. It is null
// for a service that is never bound.
#pragma once
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

template <class T>
class Needed {
public:
    std::shared_ptr<T> Get() const { return Velloran::ServiceLocator().Resolve<T>(); }
    std::shared_ptr<T> operator->() const { return Get(); }
    explicit operator bool() const { return Get() != nullptr; }
};

// All adapters of one kind.
template <class T>
class NeededMany {
public:
    std::vector<std::shared_ptr<T>> Get() const { return Velloran::ServiceLocator().ResolveMany<T>(); }
};

}  // namespace VelloranSDK::Module::Core
