// Where thrown things leave the hand, by the pose of the cover.
#pragma once

class HumanoidThrowPoints : public Component {
    COMPONENT(HumanoidThrowPoints, Component)
public:
    Ref<SceneObject> Spine, SitL, SitR, StayL, StayR;
};
