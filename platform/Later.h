// Outside services never answer inside the call: their answers come between two later frames.
#pragma once
#include <functional>

namespace platform {

// Calls it on the main thread, in the next frame at the earliest. Equal times keep their order.
void Later(double realSeconds, std::function<void()>);
inline void Later(std::function<void()> call) {
    Later(0, std::move(call));
}

}  // namespace platform
