#include "engine/audio/AudioClip.h"

#include <sndfile.h>

#include <cstring>

#include "engine/audio/Audio.h"
#include "engine/core/Worker.h"

namespace eng {
namespace {

constexpr double kLongest = 600;  // seconds; longer ones would fill the memory

// A sound file that lies in memory.
class SoundReader {
public:
    explicit SoundReader(std::string_view data) : _data(data) {
        SF_VIRTUAL_IO io{.get_filelen = [](void* self) { return sf_count_t(Of(self)._data.size()); },
                         .seek = Seek,
                         .read = Read,
                         .write = [](const void*, sf_count_t, void*) { return sf_count_t(0); },
                         .tell = [](void* self) { return Of(self)._at; }};
        _file = sf_open_virtual(&io, SFM_READ, &_info, this);
        if (!_file) _error = sf_strerror(nullptr);
        else if (_info.channels > 2) _error = "more than two channels";
        else if (_info.frames <= 0 || Length() > kLongest) _error = "its length makes no sense";
    }
    ~SoundReader() { sf_close(_file); }
    SoundReader(const SoundReader&) = delete;
    SoundReader& operator=(const SoundReader&) = delete;

    const std::string& Error() const { return _error; }  // empty: it can be read
    double Length() const { return double(_info.frames) / _info.samplerate; }
    SoundSamples Samples() {
        SoundSamples samples{{}, _info.channels, _info.samplerate};
        samples.Data.resize(size_t(_info.frames * _info.channels));
        sf_readf_short(_file, samples.Data.data(), _info.frames);  // what is missing stays silent
        return samples;
    }

private:
    static SoundReader& Of(void* self) { return *static_cast<SoundReader*>(self); }
    static sf_count_t Seek(sf_count_t offset, int from, void* self) {
        SoundReader& reader = Of(self);
        auto size = sf_count_t(reader._data.size());
        sf_count_t start = from == SEEK_SET ? 0 : from == SEEK_CUR ? reader._at : size;
        return reader._at = std::clamp<sf_count_t>(start + offset, 0, size);
    }
    static sf_count_t Read(void* to, sf_count_t count, void* self) {
        SoundReader& reader = Of(self);
        count = std::clamp<sf_count_t>(count, 0, sf_count_t(reader._data.size()) - reader._at);
        std::memcpy(to, reader._data.data() + reader._at, size_t(count));
        reader._at += count;
        return count;
    }

    std::string_view _data;
    sf_count_t _at = 0;
    SF_INFO _info{};
    SNDFILE* _file = nullptr;
    std::string _error;
};

std::unique_ptr<Asset> ReadClip(const std::string& file, std::string_view data,
                                std::vector<std::string>& errors) {
    auto clip = std::make_unique<AudioClip>();
    clip->File = file;
    SoundReader reader(data);
    if (reader.Error().empty()) clip->Length = reader.Length();
    else errors.push_back(file + ": " + reader.Error());  // it stays silent
    if (Audio::IsOpen()) clip->TakeSamples();
    return clip;
}

}  // namespace

DESCRIBE(AudioClip) {
    Content::AddKind(".ogg", ReadClip);
    Content::AddKind(".wav", ReadClip);
}

std::optional<SoundSamples> AudioClip::TakeSamples() {
    if (Length <= 0) return {};
    if (!_reading.valid())
        _reading = Worker::Do([file = File]() -> std::optional<SoundSamples> {
            auto data = Content::ReadFile(file);
            if (!data) return {};
            SoundReader reader(*data);
            return reader.Error().empty() ? std::optional(reader.Samples()) : std::nullopt;
        });
    if (_reading.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return {};
    return _reading.get();
}

}  // namespace eng
