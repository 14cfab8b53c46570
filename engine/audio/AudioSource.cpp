#include "engine/audio/AudioSource.h"

namespace eng {

DESCRIBE(AudioClip) {
    Content::AddKind(".ogg", [](const std::string&, std::string_view, std::vector<std::string>&) {
        return std::unique_ptr<Asset>(new AudioClip);
    });
}
DESCRIBE(AudioSource) {
    FIELDS(Clip, Loop, PlayOnEnable, Volume, Pitch);
    METHODS(Play, Stop);
}

}  // namespace eng
