// How much of a target the player is: the longer he stays out of cover, the better his enemies know where his
// head is. They forget it once he has ducked for a moment.
#pragma once

class Humanoid;

class Exposure : public Component {
    COMPONENT(Exposure, Component)
public:
    static constexpr float kWarning = 0.75f;  // from this value on, enemies aim better
    float AimSeconds = 3;                     // seconds out of cover until the value is 1
    float ForgetSeconds = 1;                  // seconds behind cover until it is 0 again

    // Called in each frame by every enemy who aims at the player. `isSeen`: false while that enemy is hiding.
    void BeWatched(bool isSeen) {
        _watchedFrame = Time::Frame;
        if (isSeen) _seenFrame = Time::Frame;
    }
    bool IsWatched() const { return Time::Frame <= _watchedFrame + 1; }
    void ExpectHeavyShot() { _heavyShotFrame = Time::Frame; }  // a heavy shot at his head is coming
    bool IsHeavyShotNear() const { return _isOut && Time::Frame <= _heavyShotFrame + 1; }
    float Value() const { return _value; }  // 0 to 1: they know where he is
    float Danger() const { return Progress(_value - kWarning, 1 - kWarning); }

    void OnCreated() override;
    void OnFrame() override;
    void OnDisabled() override { _value = 0; }

private:
    float _value = 0;
    bool _isOut = false;
    uint64_t _watchedFrame = 0, _seenFrame = 0, _heavyShotFrame = 0;
};
