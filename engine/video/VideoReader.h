// One film, picture by picture. It touches no objects: any thread may read.
#pragma once
#include <memory>

#include "engine/assets/Picture.h"

namespace eng {

class VideoReader {
public:
    // Null, with a reason in `error`, if this is no film or has more than 1920 x 1080 pixels.
    static std::unique_ptr<VideoReader> Open(std::string bytes, std::string& error);
    virtual ~VideoReader() = default;

    virtual bool Next(Picture&) = 0;  // false at the end
    virtual void Rewind() = 0;

    double Rate = 0;    // pictures a second
    int64_t Count = 0;  // pictures
};

}  // namespace eng
