// Small effects of lights and particles.
#pragma once
#include "engine/render/effects/PointLight.h"

// Fades a light in and out.
class LightFader : public Component {
    COMPONENT(LightFader, Component)
public:
    Ref<PointLight> GetLight;
    bool DisableOnHide = true;  // the object is switched off while the light is out
    float ShowedIntensity = 1, ShowTime = 1;
    float HidedIntensity = 0, HideTime = 1;  // seconds

    void StartFade(float target, float duration);
    void Enable();
    void Disable() { StartFade(HidedIntensity, HideTime); }
    void ForceDisable();  // at once

    void OnFrame() override;

private:
    float _startIntensity = 0, _targetIntensity = 0;
    float _duration = 0, _time = 0;
    bool _isFading = false;
};

// The glare of a laser sight: bright when it points at the camera, larger when it is far.
class LaserFlare : public Component {
    COMPONENT(LaserFlare, Component)
public:
    float ScreenSize = 1, ScreenSizeMax = 1;
    float DistanceFade = 1;  // metres at which it has its greatest size
    Curve BrightnessCurve;   // over 0, aside, to 1, straight at the camera
    Ref<SceneObject> FlareView;

    void OnLateFrame() override;
};

// Goes where its anchor goes without being its child, so that its particles stay in the world.
class WorldspaceParticleFixer : public Component {
    COMPONENT(WorldspaceParticleFixer, Component)
public:
    Ref<SceneObject> Anchor;

    void OnStarted() override;
    void OnFrame() override;
};
