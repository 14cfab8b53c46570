#include "engine/audio/SoundReader.h"

#include <sndfile.h>

#include <cstring>

namespace eng {

static constexpr double kLongest = 600;  // seconds; a game has no longer sounds

struct SoundReader::Access {
    static SoundReader& Of(void* self) { return *static_cast<SoundReader*>(self); }
    static sf_count_t Size(void* self) { return sf_count_t(Of(self)._file->size()); }
    static sf_count_t Tell(void* self) { return sf_count_t(Of(self)._at); }
    static sf_count_t Seek(sf_count_t offset, int from, void* self) {
        sf_count_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? Tell(self) : Size(self);
        Of(self)._at = size_t(std::clamp<sf_count_t>(start + offset, 0, Size(self)));
        return Tell(self);
    }
    static sf_count_t Read(void* to, sf_count_t count, void* self) {
        count = std::clamp<sf_count_t>(count, 0, Size(self) - Tell(self));
        std::memcpy(to, Of(self)._file->data() + Of(self)._at, size_t(count));
        Of(self)._at += size_t(count);
        return count;
    }
    static sf_count_t Write(const void*, sf_count_t, void*) { return 0; }
};

SoundReader::SoundReader(std::shared_ptr<const std::string> file) : _file(std::move(file)) {
    SF_VIRTUAL_IO io{Access::Size, Access::Seek, Access::Read, Access::Write, Access::Tell};
    SF_INFO info{};
    _sound = sf_open_virtual(&io, SFM_READ, &info, this);
    _frames = info.frames;
    _channels = info.channels;
    _rate = info.samplerate;
    if (!_sound) _error = sf_strerror(nullptr);
    else if (_channels > 2) _error = "more than two channels";
    else if (_frames <= 0 || Length() > kLongest) _error = "its length makes no sense";
    if (!_error.empty()) _frames = 0;
}
SoundReader::~SoundReader() {
    sf_close(_sound);
}

double SoundReader::Length() const {
    return double(_frames) / _rate;
}

void SoundReader::Seek(double seconds) {
    _place = std::clamp(std::lround(seconds * _rate), 0l, _frames);
    if (_sound) sf_seek(_sound, _place, SEEK_SET);
}

SoundSamples SoundReader::Read(double seconds) {
    SoundSamples samples{{}, _channels, _rate};
    long count = std::min(std::lround(seconds * _rate), _frames - _place);
    samples.Data.resize(size_t(count * _channels));
    if (count > 0) sf_readf_short(_sound, samples.Data.data(), count);  // damaged parts stay silent
    _place += count;
    return samples;
}

// The first page holds the sample rate. The header of the last page holds the number of the last sample.
double LengthOfOgg(std::string_view file) {
    constexpr std::string_view kPage = "OggS", kVorbis = "\1vorbis";
    constexpr size_t kMoment = 6, kPageHead = 27, kRate = 12;
    size_t last = file.rfind(kPage), sound = file.find(kVorbis);
    int64_t frames = 0;
    uint32_t rate = 0;
    if (!file.starts_with(kPage) || sound > 64 || last + kPageHead > file.size()) return 0;
    std::memcpy(&frames, file.data() + last + kMoment, sizeof frames);
    std::memcpy(&rate, file.data() + sound + kRate, sizeof rate);
    double seconds = rate > 0 ? double(frames) / rate : 0;
    return seconds > 0 && seconds <= kLongest ? seconds : 0;
}

}  // namespace eng
