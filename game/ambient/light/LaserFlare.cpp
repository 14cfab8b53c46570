/*
 * Resizes the flare late in each frame from its distance to the camera and the angle between them.
 */
#include "game/ambient/light/LaserFlare.h"

#include "engine/render/camera/Camera.h"

DESCRIBE(LaserFlare) {
    FIELDS(ScreenSize, ScreenSizeMax, DistanceFade, BrightnessCurve, FlareView);
}

void LaserFlare::OnLateFrame() {
    const Camera* camera = Camera::Main();
    if (!camera || !FlareView) return;
    // Opposed directions give 1; seen from behind it is negative and counts as 0 below.
    float facing = -Dot(camera->Obj().Forward(), Obj().Forward());
    float far = Progress(Length(camera->Obj().Position() - Obj().Position()), DistanceFade);
    float size = Lerp(ScreenSize, ScreenSizeMax, far) * BrightnessCurve.At(std::max(facing, 0.f));
    FlareView->SetLocalScale({size, size, size});
}
