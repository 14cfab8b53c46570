// Shades the scene where surfaces are near each other: see Occlusion.
#pragma once
#include "engine/render/gl/GlMath.h"
#include "engine/render/gl/shaders/ProgramMaker.h"

namespace eng {

class OcclusionStep {
public:
    explicit OcclusionStep(const ProgramMaker& maker) : _maker(maker) {}
    // Call it before anything transparent is drawn. `fill` fills the bound target with the current program.
    void Draw(const Occlusion&, const mat4& projection, const GlTarget& scene,
              const std::function<void()>& fill);

private:
    GlProgram& Find(const Occlusion&);
    void LayOver(const Occlusion&, const mat4& projection, const std::function<void()>& fill);

    ProgramMaker _maker;
    std::map<std::pair<int, bool>, GlProgram> _finding;  // by samples and taps
    GlProgram _mixing, _laying;                          // made together with the first of _finding
    GlTarget _shade, _softShade;
};

}  // namespace eng
