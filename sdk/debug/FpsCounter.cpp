/*
 * Averages the frame rate over the last few frames and writes it to a label, but only on some of
 * the frames.
 */
#include "sdk/debug/FpsCounter.h"

#include <numeric>

namespace VelloranSDK::Module::Debug {

DESCRIBE(FpsCounter) {
    FIELDS(_framesBufferShort, _updateEvery, _counter);
    NEEDS(_counter);
}

void FpsCounter::OnFrame() {
    _framesShort.push_back(Time::RealDelta);
    while (int(_framesShort.size()) > _framesBufferShort) _framesShort.pop_front();
    if (_updatesLeft > 0) {
        --_updatesLeft;
        return;
    }
    // With _updateEvery at 3 this becomes 2: two frames return early and the third writes again.
    _updatesLeft = _updateEvery - 1;
    float seconds = std::accumulate(_framesShort.begin(), _framesShort.end(), 0.f);
    // Five frames of 0.02 seconds add up to 0.1, which gives 50. A sum of zero is not divided by;
    // it gives 0 and so an empty label.
    long rate = seconds > 0 ? std::lround(float(_framesShort.size()) / seconds) : 0;
    _counter->Text = rate == 0 ? "" : std::to_string(rate);
}

}  // namespace VelloranSDK::Module::Debug
