// A film in the content.
#pragma once

namespace eng {

class VideoClip : public Asset {
    ASSET(VideoClip, Asset)
public:
    std::string File;  // WebM, below the content folder
};

}  // namespace eng
