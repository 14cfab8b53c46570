#include "engine/render/Frame.h"

namespace eng {

bool Surface::IsPlain() const {
    bool isWhole = Clip <= 0 && Dissolve <= 0 && FadeSmoothness <= 0;
    bool isDull = Emission.r <= 0 && Emission.g <= 0 && Emission.b <= 0 && Outline <= 0 && Gloss <= 0;
    return isWhole && isDull && !IsTransparent && ReceivesShadows && Picture == 0;
}

}  // namespace eng
