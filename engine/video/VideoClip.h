// A film in the content.
#pragma once
#include "engine/core/Asset.h"
#include "engine/core/describe/Describe.h"

namespace eng {

class VideoClip : public Asset {
    ASSET(VideoClip, Asset)
public:
    std::string File;  // WebM, below the content folder
};

}  // namespace eng
