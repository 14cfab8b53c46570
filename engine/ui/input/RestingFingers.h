// Implement this beside IDrag: a field then takes over a finger that rested there, pressing nothing, before
// the field was shown.
#pragma once

namespace eng {

struct ITakesRestingFingers {
    virtual ~ITakesRestingFingers() = default;
};

}  // namespace eng
