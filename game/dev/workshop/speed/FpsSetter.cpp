#include "game/dev/workshop/speed/FpsSetter.h"

#include "engine/program/App.h"

DESCRIBE(FpsSetter) {
    FIELDS(TargetFPS);
}
void FpsSetter::OnEnabled() {
    App::SetTargetFrameRate(TargetFPS);
}
