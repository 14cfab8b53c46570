// The point on a guard that attracts the player's crosshair: his chest or, if his cover would stop the
// bullets, whatever shows above the cover.
#pragma once

class Humanoid;

class GuardAimPoint : public Component {
    COMPONENT(GuardAimPoint, Component)
public:
    Ref<Humanoid> Guard;

    void OnLateFrame() override;

private:
    Vec3 PlaceOf(float height) const;
    std::optional<float> FindOpenHeight() const;  // nullopt: he can't be hit now
    void Look();

    // Heights: 0 is the guard's chest, 1 the joint of his head.
    float _height = 0, _goal = 0;
    std::optional<float> _lastFound;
    double _nextLook = 0;
};
