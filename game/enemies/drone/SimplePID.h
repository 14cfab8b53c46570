// Brings a value to its goal: the stronger the further it is off, and softly where it comes near.
#pragma once

struct SimplePID {
    float Kp = 1, Ki = 0, Kd = 0.2f;
    float lastError = 0;
    float P = 0, I = 0, D = 0;

    SimplePID() = default;
    SimplePID(float kp, float ki, float kd) : Kp(kp), Ki(ki), Kd(kd) {}

    float Update(float error, float seconds);  // none have passed: the last answer again
};
RECORD(SimplePID, Kp, Ki, Kd)
