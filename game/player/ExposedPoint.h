// Where his enemies aim: at his chest or, where a high cover hides that from them, at what looks out above
// it.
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
