#include "engine/render/PictureShader.h"

namespace eng {

static std::unique_ptr<Asset> ReadShader(const std::string&, std::string_view text,
                                         std::vector<std::string>&) {
    auto shader = std::make_unique<PictureShader>();
    shader->Text = text;
    return shader;
}

DESCRIBE(PictureShader) {
    Content::AddKind(".glsl", ReadShader);
}

}  // namespace eng
