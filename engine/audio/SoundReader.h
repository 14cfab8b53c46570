// Unpacks a sound file that lies in memory, from any moment on.
#pragma once
#include <memory>
#include <string>
#include <vector>

struct sf_private_tag;

namespace eng {

struct SoundSamples {
    std::vector<int16_t> Data;  // interleaved channels
    int Channels = 1, Rate = 44100;
};

class SoundReader {
public:
    explicit SoundReader(std::shared_ptr<const std::string> file);
    ~SoundReader();
    SoundReader(const SoundReader&) = delete;
    SoundReader& operator=(const SoundReader&) = delete;

    const std::string& Error() const { return _error; }  // empty: it can be read; else it has no samples
    double Length() const;                               // seconds
    void Seek(double seconds);
    SoundSamples Read(double seconds);  // the next part; empty at the end

private:
    struct Access;  // the functions through which the library reads

    std::shared_ptr<const std::string> _file;
    size_t _at = 0;
    long _frames = 0, _place = 0;
    int _channels = 1, _rate = 0;
    sf_private_tag* _sound = nullptr;
    std::string _error;
};

// In seconds; 0 when only a reader can tell. Opening a packed file just for its length takes as long as
// unpacking half a second of it.
double LengthOfOgg(std::string_view file);

}  // namespace eng
