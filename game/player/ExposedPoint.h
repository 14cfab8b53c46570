// Where enemies aim at the player: at his chest or, when a high cover hides the chest from them, at the head
// above it.
#pragma once

class PlayerHumanoid;

class ExposedPoint : public Component {
    COMPONENT(ExposedPoint, Component)
public:
    Ref<PlayerHumanoid> Player;

    void OnLateFrame() override;

private:
    bool IsHidden(Vec3 point) const;

    float _above = 0;  // metres from his chest
    double _nextLook = 0;
};
