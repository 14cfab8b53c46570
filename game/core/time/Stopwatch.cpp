#include "game/core/time/Stopwatch.h"

DESCRIBE(Stopwatch) {
    METHODS(Play, Stop, Reset);
}

void Stopwatch::Play() {
    if (_state == States::Playing) return;
    _time = 0;
    _state = States::Playing;
}
