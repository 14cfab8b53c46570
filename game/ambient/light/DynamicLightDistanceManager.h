// Of a row of lamps only those that lie next on the way are lit. They come up ahead and go out behind.
#pragma once
#include "engine/render/effects/PointLight.h"

class DynamicLightDistanceManager : public Component {
    COMPONENT(DynamicLightDistanceManager, Component)
public:
    Ref<SceneObject> DistanceTarget;  // who walks along them
    bool UseMainCameraIfTargetMissing = true;
    int EnabledLightsAhead = 2;           // after the one he is at
    float SwitchHysteresis = 0.5f;        // metres that the next one must be nearer
    float FadeSpeed = 8;                  // per second
    std::vector<Ref<PointLight>> Lights;  // in the order of the way; baked ones are left alone
    float UpdateInterval = 0.05f;         // seconds

    void RefreshSourceIntensities();  // after somebody made them brighter or darker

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
    int _currentIndex = -1;  // of the lamp he is at
};
