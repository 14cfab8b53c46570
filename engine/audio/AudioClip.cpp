#include "engine/audio/AudioClip.h"

#include "engine/audio/Audio.h"
#include "engine/core/log/Log.h"

namespace eng {

static std::unique_ptr<Asset> ReadClip(const std::string& file, std::string_view data,
                                       std::vector<std::string>& errors) {
    auto clip = std::make_unique<AudioClip>();
    clip->File = file;
    if (Audio::IsOpen()) clip->Keep(data);
    clip->Length = LengthOfOgg(data);
    if (clip->Length > 0) return clip;
    SoundReader reader(std::make_shared<std::string>(data));
    if (reader.Error().empty()) clip->Length = reader.Length();
    else errors.push_back(file + ": " + reader.Error());  // the clip stays silent
    return clip;
}

DESCRIBE(AudioClip) {
    Content::AddKind(".ogg", ReadClip);
    Content::AddKind(".wav", ReadClip);
}

void AudioClip::Keep(std::string_view file) {
    _packed = std::make_shared<std::string>(file);
}

std::unique_ptr<SoundReader> AudioClip::Open() {
    if (!_packed) Keep(Content::ReadFile(File).value_or(""));
    auto reader = std::make_unique<SoundReader>(_packed);
    if (!reader->Error().empty()) LogError("{0}: {1}", File, reader->Error());
    return reader;
}

}  // namespace eng
