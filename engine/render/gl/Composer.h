// The last step of the picture: grading, and the effects that content names.
#pragma once
#include "engine/render/gl/shaders/ProgramMaker.h"

namespace eng {

class PictureShader;

class Composer {
public:
    explicit Composer(const ProgramMaker& maker) : _maker(maker) {}
    // Readies everything for filling the screen from the texture in unit 3.
    void Use(const Frame&);
    // Readies effects that will come, so that nobody waits for their programs then. `fill` draws once with
    // each: only then drivers finish them.
    void Prepare(const Frame&, const std::function<void()>& fill);
    void Check(const Ref<PictureShader>&);  // the log tells its faults

private:
    using Effects = std::vector<Frame::PictureEffect>;
    GlProgram& Find(const Effects&);

    Effects _shown;  // kept only for its memory

    ProgramMaker _maker;
    std::map<std::string, GlProgram, std::less<>> _programs;  // by the effects that are in them
};

}  // namespace eng
