// Which form of an outside service the program talks to: the local one, unless another was set.
//     Service<IStore>::Get().Purchase(id);
#pragma once
#include <memory>

#include "engine/core/PerRun.h"

namespace platform {

// T: an interface with `static std::shared_ptr<T> MakeLocal()`.
template <class T>
class Service {
public:
    static T& Get() { return *Share(); }
    static std::shared_ptr<T> Share() {  // for other threads, which may outlast the service
        if (!*_current) _current = T::MakeLocal();
        return *_current;
    }
    static void Use(std::shared_ptr<T> other) { _current = std::move(other); }

private:
    static inline eng::PerRun<std::shared_ptr<T>> _current;
};

}  // namespace platform
