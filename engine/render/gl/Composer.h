// The last step of the picture: grading, and the effects that content names.
#pragma once
#include "engine/render/gl/shaders/ProgramMaker.h"

namespace eng {

class PictureShader;

class Composer {
public:
    explicit Composer(const ProgramMaker& maker) : _maker(maker) {}
    // Prepares everything for filling the screen from the texture in unit 3.
    void Use(const Frame&);
    // Prepares the program for effects that may come soon, so that the game doesn't stop for it then. `fill`
    // draws once with it, because drivers finish a program only when it is first used.
    void Prepare(const Frame&, const std::function<void()>& fill);
    void Check(const Ref<PictureShader>&);  // logs its errors

private:
    using Effects = std::vector<Frame::PictureEffect>;
    GlProgram& Find(const Effects&);

    ProgramMaker _maker;
    // By the effects in them. All effects that a frame names share one program, visible or not.
    std::map<std::string, GlProgram, std::less<>> _programs;
};

}  // namespace eng
