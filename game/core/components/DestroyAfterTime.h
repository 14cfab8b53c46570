// Destroys its object after some seconds.
#pragma once

class DestroyAfterTime : public Component {
    COMPONENT(DestroyAfterTime, Component)
public:
    float Time = 5;  // seconds

    void OnCreated() override { World::DestroyAfter(Time, Obj()); }
};
