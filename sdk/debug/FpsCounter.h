// Shows how many frames a second there are.
#pragma once
#include <deque>

#include "engine/ui/text/Label.h"

namespace VelloranSDK::Module::Debug {

class FpsCounter final : public eng::Component {
    COMPONENT(FpsCounter, eng::Component)
public:
    int _framesBufferShort = 5, _updateEvery = 3;
    eng::Ref<eng::Label> _counter;

    void OnFrame() override;

private:
    std::deque<float> _framesShort;  // seconds
    int _updatesLeft = 0;
};

}  // namespace VelloranSDK::Module::Debug
