// The ears. The one that was enabled last counts; without any the camera hears.
#pragma once
#include "engine/core/World.h"

namespace eng {

class AudioListener : public Component {
    COMPONENT(AudioListener, Component)
public:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace eng
