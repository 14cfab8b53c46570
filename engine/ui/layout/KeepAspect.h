// The height follows the width, or the other way round.
#pragma once
#include "engine/core/World.h"

namespace eng {

class KeepAspect : public Component {
    COMPONENT(KeepAspect, Component)
public:
    enum class Modes { WidthSetsHeight, HeightSetsWidth, FitInParent, CoverParent };
    Modes Mode = Modes::FitInParent;
    float Ratio = 1;  // width / height

    Vec2 Correct(Vec2 size, Vec2 parent) const;
};
ENUM(KeepAspect::Modes, WidthSetsHeight, HeightSetsWidth, FitInParent, CoverParent)

}  // namespace eng
