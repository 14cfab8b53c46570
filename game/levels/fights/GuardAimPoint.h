// Where the player's crosshair is drawn to: a guard's chest or, where his cover would take the bullets, what
// looks out above it.
#pragma once

class Humanoid;

class GuardAimPoint : public Component {
    COMPONENT(GuardAimPoint, Component)
public:
    Ref<Humanoid> Guard;

    void OnLateFrame() override;

private:
    Vec3 PlaceOf(float height) const;
    std::optional<float> FindOpenHeight() const;  // none: he can't be hit now
    void Look();

    // From his chest, 0, to the joint of his head, 1.
    float _height = 0, _goal = 0;
    std::optional<float> _lastFound;
    double _nextLook = 0;
};
