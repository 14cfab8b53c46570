#include "engine/audio/AudioSource.h"

namespace eng {

DESCRIBE(AudioClip) {}
DESCRIBE(AudioSource) {
    FIELDS(Clip, Loop, Volume, Pitch);
    METHODS(Play, Stop);
}

}  // namespace eng
