/*
 * Describes the clip's one field, the name of its file.
 */
#include "engine/video/VideoClip.h"

#include <condition_variable>

namespace eng {

DESCRIBE(VideoClip) {
    FIELDS(File);
}

}  // namespace eng
