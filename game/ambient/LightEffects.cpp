/*
 * Three separate effects, each updated every frame. The fader leads a light's intensity to a
 * target and may then switch its object off; the glare is scaled by direction and distance; the
 * follower copies its anchor's pose.
 */
#include "game/ambient/LightEffects.h"

#include "engine/render/Drawable.h"

DESCRIBE(LightFader) {
    FIELDS(GetLight, DisableOnHide, ShowedIntensity, ShowTime, HidedIntensity, HideTime);
    METHODS(StartFade, Enable, Disable, ForceDisable);
}
DESCRIBE(LaserFlare) {
    FIELDS(ScreenSize, ScreenSizeMax, DistanceFade, BrightnessCurve, FlareView);
}
DESCRIBE(WorldspaceParticleFixer) {
    FIELDS(Anchor);
}

// ---- The fading light

void LightFader::StartFade(float target, float duration) {
    // Starts from the present intensity, so a fade turned round halfway doesn't jump.
    _startIntensity = GetLight ? GetLight->Intensity : 0;
    _targetIntensity = target;
    _duration = duration;
    _time = 0;
    _isFading = true;
}

void LightFader::Enable() {
    StartFade(ShowedIntensity, ShowTime);
    if (DisableOnHide) Obj().SetActive(true);
}

void LightFader::ForceDisable() {
    // Ends a fade under way, or the next frame would overwrite the intensity set here.
    _isFading = false;
    if (GetLight) GetLight->Intensity = HidedIntensity;
    if (DisableOnHide) Obj().SetActive(false);
}

void LightFader::OnFrame() {
    if (!_isFading) return;
    _time += Time::Delta;
    float part = Progress(_time, _duration);
    if (GetLight) GetLight->Intensity = Lerp(_startIntensity, _targetIntensity, part);
    if (part < 1) return;
    constexpr float kOut = 0.01f;
    _isFading = false;
    // A fade to 0.01 or less counts as out; one to 0.2 leaves the object on.
    if (DisableOnHide && _targetIntensity <= kOut) Obj().SetActive(false);
}

// ---- The glare

void LaserFlare::OnLateFrame() {
    const Camera* camera = Camera::Main();
    if (!camera || !FlareView) return;
    // Opposed directions give 1. A laser that points the camera's way gives a negative value,
    // which is raised to 0 for the curve.
    float facing = -Dot(camera->Obj().Forward(), Obj().Forward());
    float far = Progress(Length(camera->Obj().Position() - Obj().Position()), DistanceFade);
    float size = Lerp(ScreenSize, ScreenSizeMax, far) * BrightnessCurve.At(std::max(facing, 0.f));
    FlareView->SetLocalScale({size, size, size});
}

// ---- The follower

void WorldspaceParticleFixer::OnStarted() {
    SceneObject& root = Obj().Root();
    // Leaves its parent, whose movement would otherwise be inherited, but stays below the same
    // root.
    if (&root != &Obj()) Obj().SetParentKeepingWorld(&root);
}

void WorldspaceParticleFixer::OnFrame() {
    if (!Anchor) return World::Destroy(Obj());
    Obj().SetPose(Anchor->Pose());
}
