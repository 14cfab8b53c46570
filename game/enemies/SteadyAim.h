// Lets a soldier zero in on a player who stays out of cover: he misses less, fires longer and hardly hides.
#pragma once

class FollowTarget;
class Humanoid;

class SteadyAim : public Component {
    COMPONENT(SteadyAim, Component)
public:
    float Spread = 1, Burst = 1, Rest = 1;  // factors on the usual values once he has zeroed in
    bool IsHeavy = false;                   // the player is warned before his shots

    void OnStarted() override;
    void OnFrame() override;

private:
    struct Habit {
        Ref<Component> Owner;
        float* Value;
        float Times, Usual, Written;
    };
    void Change(Component& owner, float& value, float times) {
        _habits.push_back({&owner, &value, times, value, value});
    }
    void Aim(float part);  // 0: as usual, 1: fully zeroed in

    Ref<Humanoid> _body;
    Ref<FollowTarget> _pointer;
    std::vector<Habit> _habits;
};
