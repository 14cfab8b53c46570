// Keeps a vehicle on uneven ground. Other components move and turn it as on flat ground; after them, this one
// sets its height and its tilt.
#pragma once
#include "engine/core/SceneObject.h"

namespace eng {

class GroundFollower : public Component {
    COMPONENT(GroundFollower, Component)
public:
    Vec2 Base{1.8f, 3.2f};   // metres between the outer wheels, across and along
    float Reach = 1.5f;      // how far up and down it looks for ground; a corner over a hole floats
    float Softness = 0.12f;  // seconds until the springs have given way
    Ref<SceneObject> Hull;   // the part that tilts; null: the whole object

    void OnEnabled() override { _isPlaced = false; }
    void OnFrame() override;

private:
    struct Stand {
        float Height = 0;
        float Climb = 0, Bank = 0;  // metres up per metre ahead; per metre to the right
    };
    Stand FindGround(Vec3 ahead, Vec3 right) const;

    Stand _now, _speed;
    Vec3 _last;
    bool _isPlaced = false;
};

}  // namespace eng
