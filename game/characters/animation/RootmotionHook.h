// Reports the animator's root motion; listeners move the character by it.
#pragma once

class RootmotionHook : public Component {
    COMPONENT(RootmotionHook, Component)
public:
    Hook<Vec3, Quat> MoveEvent;
    void OnCreated() override;
};
