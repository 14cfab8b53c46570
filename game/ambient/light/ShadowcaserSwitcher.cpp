#include "game/ambient/light/ShadowcaserSwitcher.h"

DESCRIBE(ShadowcaserSwitcher) {
    FIELDS(Renderers, _enabledState, _disabledState);
    METHODS(Enable, Disable);
}

void ShadowcaserSwitcher::Apply(ShadowModes mode) {
    for (auto& renderer : Renderers)
        if (renderer) renderer->SetShadowMode(mode);
}
