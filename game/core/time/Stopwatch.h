// Measures a level's time. Pauses of the game count.
#pragma once

class Stopwatch : public Component {
    COMPONENT(Stopwatch, Component)
public:
    enum class States { Idle, Playing, Stopped };

    float GetTime() const { return _time; }  // seconds
    States GetState() const { return _state; }

    void Play();  // starts from 0; does nothing while it runs
    void GoOn() { _state = States::Playing; }
    void Stop() { _state = States::Stopped; }
    void Reset() {
        _time = 0;
        _state = States::Idle;
    }

    void OnFrame() override {
        if (_state == States::Playing) _time += Time::RealDelta;
    }

private:
    float _time = 0;
    States _state = States::Stopped;
};
