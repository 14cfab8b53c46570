// The ears. The one that was enabled last counts; without any the camera hears.
#pragma once

namespace eng {

class AudioListener : public Component {
    COMPONENT(AudioListener, Component)
public:
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace eng
