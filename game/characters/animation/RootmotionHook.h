// Motions that carry the body along: listeners move the character.
#pragma once

class RootmotionHook : public Component {
    COMPONENT(RootmotionHook, Component)
public:
    Hook<Vec3, Quat> MoveEvent;
    void OnCreated() override;
};
