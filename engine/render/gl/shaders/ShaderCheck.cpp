// Compiles each effect of the content alone, where the system can.
#include "engine/content/Content.h"
#include "engine/content/text/ContentCheck.h"
#include "engine/core/log/Log.h"
#include "engine/render/PictureShader.h"
#include "engine/render/gl/Composer.h"
#include "engine/render/gl/GlContext.h"

namespace eng {

// Null when there is no context; the effects then pass unchecked.
static std::unique_ptr<GlContext> OpenContext() {
    try {
        return GlContext::OpenOffscreen();
    } catch (const std::exception& error) {
        LogWarning("effects are not checked: {0}", error.what());
        return nullptr;
    }
}

static void CheckShader(const std::string& path) {
    // Opened by the first check and kept for the later ones. A failure is kept too, so the warning
    // is logged once and no effect is compiled after it.
    static const std::unique_ptr<GlContext> context = OpenContext();
    if (context) Composer(ProgramMaker(context->IsEs)).Check(Content::Find<PictureShader>(path));
}
static const ContentRule kShaders(".glsl", CheckShader);

}  // namespace eng
