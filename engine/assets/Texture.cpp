#include "engine/assets/Texture.h"

#include "engine/core/log/Log.h"

namespace eng {

DESCRIBE(Texture) {
    FIELDS(File, Width, Height);
}

unsigned Texture::NeedId() {
    static unsigned last = 0;
    if (!Id) Id = ++last;
    return Id;
}

static std::map<unsigned, Texture*>& AllWithPixels() {
    static auto& all = *new std::map<unsigned, Texture*>;
    return all;
}
Texture* Texture::WithPixels(unsigned id) {
    auto found = AllWithPixels().find(id);
    return found == AllWithPixels().end() ? nullptr : found->second;
}
Texture::~Texture() {
    if (_version) AllWithPixels().erase(Id);
}

Picture Texture::ReadFile() const {
    constexpr int kMostPixels = 4096;
    std::string error;
    auto picture = ReadPicture(File, kMostPixels, error);
    if (!picture) LogError("{0}: {1}", File, error);
    return picture ? std::move(*picture) : Picture{1, 1, {255, 255, 255, 255}};
}

unsigned Texture::ShownId() {
    if (!File.empty() && !_version) SetPixels(ReadFile());
    return Id;
}

Picture Texture::TakePixels() {
    if (File.empty()) return _pixels;
    return _pixels.Pixels.empty() ? ReadFile() : std::exchange(_pixels, {});
}

void Texture::SetPixels(Picture picture) {
    if (picture.Width <= 0 || picture.Height <= 0 ||
        picture.Pixels.size() != size_t(picture.Width) * size_t(picture.Height) * 4)
        return LogError(*this, "a picture of {0} x {1} with other pixels", picture.Width, picture.Height);
    _pixels = std::move(picture);
    Width = _pixels.Width;
    Height = _pixels.Height;
    ++_version;
    AllWithPixels()[NeedId()] = this;
}

}  // namespace eng
