/*
 * Builds programs from defines, the shared frame text and two shaders, and ties their frame block
 * and textures to fixed slots.
 */
#include "engine/render/gl/shaders/ProgramMaker.h"

#include "engine/render/gl/shaders/Shaders.h"

namespace eng {

GlProgram ProgramMaker::Make(const char* vertex, const char* fragment, const std::string& defines) const {
    GlProgram program(_es, defines + shaders::kFrame, vertex, fragment);
    GLuint block = glGetUniformBlockIndex(program.Id(), "FrameBlock");
    if (block != GL_INVALID_INDEX) glUniformBlockBinding(program.Id(), block, 0);
    // glUniform1i below acts on the program in use, so this must come first.
    program.Use();
    // uShadow gets unit 1 and uDepth unit 4; unit 0 is not given out here.
    int unit = 1;  // of the textures
    for (const char* name : {"uShadow", "uBones", "uSource", "uDepth"})
        glUniform1i(program.Uniform(name), unit++);
    return program;
}

MeshBatches::Programs ProgramMaker::ForMeshes(const char* fragment, const std::string& defines) const {
    return {Make(shaders::kMeshVertex, fragment, defines),
            Make(shaders::kMeshVertex, fragment, defines + "#define BONES\n")};
}

}  // namespace eng
