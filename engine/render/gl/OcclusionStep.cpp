/*
 * Three passes with the caller's `fill` carry the shade: scene depth goes into _shade, _shade into
 * _softShade, and _softShade onto the scene by multiplication. Texture unit 4 keeps the depth
 * bound throughout, while unit 3 holds the input of the last two. Programs are made at first use
 * and kept.
 */
#include "engine/render/gl/OcclusionStep.h"

#include "engine/render/gl/shaders/Shaders.h"

namespace eng {

GlProgram& OcclusionStep::Find(const Occlusion& look) {
    if (!_mixing) {
        _mixing = _maker.Make(shaders::kOcclusionVertex, shaders::kOcclusionMixFragment);
        _laying = _maker.Make(shaders::kOcclusionVertex, shaders::kOcclusionLayFragment);
    }
    // A new pair gets an empty program here, which the test below fills. References into a
    // std::map survive later insertions.
    GlProgram& program = _finding[{look.Samples, look.TwoTaps}];
    if (!program)
        program = _maker.Make(shaders::kOcclusionVertex, shaders::kOcclusionFragment,
                              Format("#define SAMPLES {0}\n{1}", look.Samples,
                                     look.TwoTaps ? "#define _AO_NORMAL_2_TAP\n" : ""));
    return program;
}

// The shade is computed in a smaller picture and multiplied into the scene.
void OcclusionStep::Draw(const Occlusion& look, const mat4& projection, const GlTarget& scene,
                         const std::function<void()>& fill) {
    // A Divider of 2 turns 1281 by 720 into 640 by 360. Tiny scenes still get one pixel.
    int width = std::max(1, scene.Width / look.Divider), height = std::max(1, scene.Height / look.Divider);
    if (_shade.Width != width || _shade.Height != height)
        for (GlTarget* shade : {&_shade, &_softShade})
            *shade = GlTarget(width, height, GlTarget::kOneChannel);
    GlProgram& finding = Find(look);
    auto set = [](GlProgram& to, const char* name, vec4 v) {
        glUniform4f(to.Uniform(name), v.x, v.y, v.z, v.w);
    };
    auto use = [&](GlProgram& program) {
        // Must come first: glUniform4f writes to the program in use.
        program.Use();
        set(program, "_AOProjParams",
            {projection[0][0], projection[1][1], projection[2][2], projection[3][2]});
        set(program, "_AOTexelSize", {1 / float(width), 1 / float(height), width, height});
    };
    glDisable(GL_DEPTH_TEST);
    glActiveTexture(GL_TEXTURE4);
    glBindTexture(GL_TEXTURE_2D, scene.Depth);
    _shade.Bind();
    use(finding);
    set(finding, "_AOParams", {look.Intensity, look.Radius, look.Bias, look.Power});
    set(finding, "_AODistanceParams", {look.FadeStart, look.MaxDistance, look.Fades, look.EndsThere});
    fill();
    _softShade.Bind();
    glActiveTexture(GL_TEXTURE3);
    glBindTexture(GL_TEXTURE_2D, _shade.Colour);
    use(_mixing);
    fill();
    scene.Bind();
    glBindTexture(GL_TEXTURE_2D, _softShade.Colour);
    use(_laying);
    LayOver(look, projection, fill);
}

// The depth value of a point that far straight ahead.
static float DepthAt(float distance, const mat4& projection) {
    // With near 1 and far 3, the two entries are -3 and -2, so distance 2 gives (-1.5 + 2) * 0.5 +
    // 0.5 = 0.75.
    return (projection[3][2] / distance - projection[2][2]) * 0.5f + 0.5f;
}

// Shades only what is nearer than the distance at which the shade ends.
void OcclusionStep::LayOver(const Occlusion& look, const mat4& projection,
                            const std::function<void()>& fill) {
    // Without an end, 1 is the far plane, so only pixels still at the farthest depth stay
    // unshaded.
    float end = look.Fades || look.EndsThere ? DepthAt(look.MaxDistance, projection) : 1;
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_GREATER);
    glDepthMask(GL_FALSE);
    // Equal ends give the whole fill this one depth, whatever its vertices say. GL_GREATER then
    // passes where the scene is nearer.
    glDepthRangef(end, end);
    glEnable(GL_BLEND);
    glBlendFunc(GL_DST_COLOR, GL_ZERO);
    fill();
    glDisable(GL_BLEND);
    glDepthRangef(0, 1);
    glDepthMask(GL_TRUE);
    glDepthFunc(GL_LESS);
}

}  // namespace eng
