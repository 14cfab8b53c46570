// A PID controller: it pushes a value toward its goal, harder the further off it is, and settles gently.
#pragma once

struct SimplePID {
    float Kp = 1, Ki = 0, Kd = 0.2f;
    float lastError = 0;
    float P = 0, I = 0, D = 0;

    SimplePID() = default;
    SimplePID(float kp, float ki, float kd) : Kp(kp), Ki(ki), Kd(kd) {}

    float Update(float error, float seconds);  // if no time has passed: the last result again
};
RECORD(SimplePID, Kp, Ki, Kd)
