// A part of the picture's last step, in the shaders' own language: a function `vec3 effect(vec3 colour, vec2
// at)`, where `at` goes from 0 to 1, and the uniforms that it reads. Their names begin with _ and a capital;
// "_Strength" is that of the ScreenEffect.
#pragma once
#include "engine/core/Asset.h"
#include "engine/core/describe/Describe.h"

namespace eng {

class PictureShader : public Asset {
    ASSET(PictureShader, Asset)
public:
    std::string Text;
};

}  // namespace eng
