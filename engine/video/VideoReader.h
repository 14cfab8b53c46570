// One film, picture by picture. It touches no objects: any thread may read.
#pragma once
#include <memory>

#include "engine/assets/Picture.h"

namespace eng {

class VideoReader {
public:
    // None, with a reason, for what is no film or has more than 1920 x 1080 pixels.
    static std::unique_ptr<VideoReader> Open(std::string bytes, std::string& error);
    ~VideoReader();

    bool Next(Picture&);  // false at the end
    void Rewind();
    double Rate() const { return _rate; }  // pictures a second
    int64_t Count() const { return _count; }

private:
    struct Streams;  // the decoder's own
    explicit VideoReader(std::unique_ptr<Streams>);
    std::unique_ptr<Streams> _streams;
    double _rate = 0;
    int64_t _count = 0;
};

}  // namespace eng
