// Chooses the implementation of an outside service: the local one, unless another was set.
//     Service<IStore>::Get().Purchase(id);
#pragma once
#include <memory>
#include <vector>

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
    // The previous implementation lives until the end of the run: it may still have answers to give.
    static void Use(std::shared_ptr<T> other) {
        _exchanged->push_back(std::exchange(*_current, std::move(other)));
    }

private:
    static inline eng::PerRun<std::shared_ptr<T>> _current;
    static inline eng::PerRun<std::vector<std::shared_ptr<T>>> _exchanged;
};

}  // namespace platform
