#include "engine/audio/AudioListener.h"

#include "engine/audio/AudioVoices.h"

namespace eng {

DESCRIBE(AudioListener) {}

void AudioListener::OnEnabled() {
    AudioVoices::Get().Listeners.push_back(this);
}
void AudioListener::OnDisabled() {
    std::erase(AudioVoices::Get().Listeners, this);
}

}  // namespace eng
