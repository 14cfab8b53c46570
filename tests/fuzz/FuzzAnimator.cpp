#include <fstream>
#include <sstream>

#include "engine/animation/Animator.h"
#include "engine/engine.h"
#include "tests/fuzz/FuzzReaders.h"

// A body of two joints with one clip, which the game's reader accepts.
static const std::string& Figure() {
    static const std::string file = [] {
        std::stringstream bytes;
        bytes << std::ifstream("tests/fuzz/cases/glb-figure", std::ios::binary).rdbuf();
        return bytes.str().substr(1);
    }();
    return file;
}

// Plays every animator that the reader accepts, with many values of its parameters.
void fuzz::ReadAsAnimator(std::string_view text) {
    BeginRun();
    Content::SetFile("figure.glb", Figure());
    Content::SetFile("moves.animator", std::string(text));
    Content::Build(
        parsing::ParseFile("fuzz.scene", "+ Figure\n  Animator Controller=moves\n  + hips\n    + chest\n"));
    Animator* animator = World::Find<Animator>().Get();
    if (animator && animator->Controller)
        for (int i = 0; i < 24; ++i) {
            const auto& parameters = animator->Controller->Parameters;
            for (size_t p = 0; p < parameters.size(); ++p)
                animator->SetFloat(parameters[p].Hash, float((i >> p % 3) % 3) - 0.5f);
            World::Step(i == 12 ? 7.f : 0.05f);
        }
    World::Clear();
}
