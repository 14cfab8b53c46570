// How much of a target the player is: the longer he stays out of cover, the better his enemies know where his
// head is. He is forgotten once he has ducked for a moment.
#pragma once

class Humanoid;

class Exposure : public Component {
    COMPONENT(Exposure, Component)
public:
    static constexpr float kWarning = 0.75f;  // from here on they aim better
    float AimSeconds = 3;                     // out of cover, until they have him
    float ForgetSeconds = 1;                  // behind it, until they begin anew

    // By an enemy, in this frame. One who hides himself learns nothing.
    void BeWatched(bool isSeen) {
        _watchedFrame = Time::Frame;
        if (isSeen) _seenFrame = Time::Frame;
    }
    bool IsWatched() const { return Time::Frame <= _watchedFrame + 1; }
    void ExpectHeavyShot() { _heavyShotFrame = Time::Frame; }  // in a moment, at his head
    bool IsHeavyShotNear() const { return _isOut && Time::Frame <= _heavyShotFrame + 1; }
    float Value() const { return _value; }  // from 0 to 1: they have him
    float Danger() const { return Progress(_value - kWarning, 1 - kWarning); }

    void OnCreated() override;
    void OnFrame() override;
    void OnDisabled() override { _value = 0; }

private:
    float _value = 0;
    bool _isOut = false;
    uint64_t _watchedFrame = 0, _seenFrame = 0, _heavyShotFrame = 0;
};
