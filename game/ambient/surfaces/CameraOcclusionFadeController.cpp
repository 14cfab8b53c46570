#include "game/ambient/surfaces/CameraOcclusionFadeController.h"

DESCRIBE(CameraOcclusionFadeController) {
    FIELDS(FadeEnabled, _renderers);
    METHODS(ActivateFade, DeactivateFade);
}

void CameraOcclusionFadeController::SetFade(bool enabled) {
    FadeEnabled = enabled;
    for (const Ref<MeshRenderer>& renderer : _renderers)
        if (renderer) renderer->Overrides.Set("_ClipingWeight", enabled ? 1.f : 0.f);
}
