// Beside IDrag: a finger that lay there, on nothing, before the field was shown belongs to it.
#pragma once

namespace eng {

struct ITakesRestingFingers {
    virtual ~ITakesRestingFingers() = default;
};

}  // namespace eng
