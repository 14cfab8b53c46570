/*
 * Guards a time setting: NaN, infinity and values below its least one throw, and the old value
 * stays.
 */
#include "engine/core/time/Time.h"

#include <cmath>
#include <stdexcept>

#include "engine/core/text/Format.h"

namespace eng {

TimeSetting& TimeSetting::operator=(float value) {
    if (!std::isfinite(value) || value < _least)
        throw std::invalid_argument(Format("the game's time cannot run with {0}", value));
    _value = value;
    return *this;
}

}  // namespace eng
