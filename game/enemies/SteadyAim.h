// A soldier who takes aim at a player that stays out of cover: he misses less, fires longer and hardly ducks.
#pragma once

class FollowTarget;
class Humanoid;

class SteadyAim : public Component {
    COMPONENT(SteadyAim, Component)
public:
    float Spread = 1, Burst = 1, Rest = 1;  // times the usual, once he has him
    bool IsHeavy = false;                   // each of his shots is worth a warning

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
    void Aim(float part);  // 0: as usual, 1: he has him

    Ref<Humanoid> _body;
    Ref<FollowTarget> _pointer;
    std::vector<Habit> _habits;
};
