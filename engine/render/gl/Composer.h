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
    // Readies effects that will come, so that nobody waits for their program then. `fill` draws once with it:
    // only then drivers finish it.
    void Prepare(const Frame&, const std::function<void()>& fill);
    void Check(const Ref<PictureShader>&);  // the log tells its faults

private:
    using Effects = std::vector<Frame::PictureEffect>;
    GlProgram& Find(const Effects&);

    ProgramMaker _maker;
    // By the effects that are in them. All that a frame names share one program, whichever it shows.
    std::map<std::string, GlProgram, std::less<>> _programs;
};

}  // namespace eng
