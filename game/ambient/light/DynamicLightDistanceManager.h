// Lights only the next few lamps of a row: they fade in ahead of the target and go out behind it.
#pragma once
#include "engine/render/effects/PointLight.h"

class DynamicLightDistanceManager : public Component {
    COMPONENT(DynamicLightDistanceManager, Component)
public:
    Ref<SceneObject> DistanceTarget;  // the target, which moves along the lamps
    bool UseMainCameraIfTargetMissing = true;
    int EnabledLightsAhead = 2;           // after the lamp nearest to the target
    float SwitchHysteresis = 0.5f;        // metres by which another lamp must be nearer
    float FadeSpeed = 8;                  // per second
    std::vector<Ref<PointLight>> Lights;  // in order along the way; baked ones are left alone
    float UpdateInterval = 0.05f;         // seconds

    void RefreshSourceIntensities();  // call it after changing the lamps' brightness

    void OnFrame() override;

private:
    struct LightState {
        float SourceIntensity = 0, CurrentIntensity = 0;
    };
    bool IsManaged(size_t light) const { return Lights[light] && !Lights[light]->IsBaked; }
    void AlignStates();
    int FindCurrent(Vec3 target) const;
    void Fade(size_t light);

    std::vector<LightState> _lightStates;
    double _nextUpdateTime = 0;
    int _currentIndex = -1;  // of the lamp nearest to the target
};
