#include "game/enemies/drone/SimplePID.h"

float SimplePID::Update(float error, float seconds) {
    if (seconds > 0) {
        P = error;
        I += error * seconds;
        D = (error - lastError) / seconds;
        lastError = error;
    }
    return Kp * P + Ki * I + Kd * D;
}
