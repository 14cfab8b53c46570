// The glare of a laser sight: bright when it points at the camera, larger when it is far.
#pragma once

class LaserFlare : public Component {
    COMPONENT(LaserFlare, Component)
public:
    float ScreenSize = 1, ScreenSizeMax = 1;
    float DistanceFade = 1;  // metres at which it has its greatest size
    Curve BrightnessCurve;   // from 0, pointing aside, to 1, straight at the camera
    Ref<SceneObject> FlareView;

    void OnLateFrame() override;
};
