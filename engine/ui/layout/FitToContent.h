// The size follows the content.
#pragma once

namespace eng {

class FitToContent : public Component {
    COMPONENT(FitToContent, Component)
public:
    bool Width = false, Height = true;
};

}  // namespace eng
