// The size follows the content.
#pragma once
#include "engine/core/World.h"

namespace eng {

class FitToContent : public Component {
    COMPONENT(FitToContent, Component)
public:
    bool Width = false, Height = true;
};

}  // namespace eng
