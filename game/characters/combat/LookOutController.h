// How far a character has come out of his cover. The animator plays the movement; this reads its progress.
#pragma once

class Humanoid;

class LookOutController : public Component {
    COMPONENT(LookOutController, Component)
public:
    bool IsLookOut = false;        // fully out; stays until he is fully back
    float LookOutValue = 0;        // 0 to 1
    float LookOutSmoothValue = 0;  // the same, smoothed
    bool IsTransition = false;     // not fully hidden
    bool ActionInput = false;      // whether he should look out, written in each frame
    Hook<bool> LookOutEvent;       // when IsLookOut changes

    virtual void Init(Ref<Humanoid>) {}
    virtual void StateUpdate() {}
    virtual void StateChanged() { LookOutEvent.Invoke(IsLookOut); }
};

class HumanoidLookOutController : public LookOutController {
    COMPONENT(HumanoidLookOutController, LookOutController)
public:
    Ref<Humanoid> Owner;

    void Init(Ref<Humanoid> owner) override { Owner = owner; }
    void StateUpdate() override;
    void ForceOut() { Force(true); }
    void ForceHide() { Force(false); }

private:
    void Force(bool out);

    float _lookOutValueSmoothVel = 0;
};
