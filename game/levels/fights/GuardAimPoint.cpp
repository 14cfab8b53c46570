#include "game/levels/fights/GuardAimPoint.h"

#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/core/Order.h"
#include "game/levels/fights/Sight.h"

DESCRIBE(GuardAimPoint) {
    FIELDS(Guard);
    NEEDS(Guard);
    LATE_ORDER(LateOrder::AfterIk);
}

void GuardAimPoint::OnLateFrame() {
    constexpr float kSpeed = 4;  // heights per second
    if (Time::Now >= _nextLook) Look();
    _height = MoveToward(_height, _goal, Time::Delta * kSpeed);
    Obj().SetPosition(PlaceOf(_height));
}

// Takes a new height only if it was found twice in a row, or the crosshair would follow whatever shows first
// of a guard who rises. While the guard hides, the height stays as it was.
void GuardAimPoint::Look() {
    constexpr double kEvery = 0.2;  // seconds
    _nextLook = Time::Now + kEvery;
    std::optional<float> found = FindOpenHeight();
    if (found && found == _lastFound) _goal = *found;
    _lastFound = found;
}

// Returns the lowest open height, so that the cover still stops some bullets and head shots aren't a gift.
std::optional<float> GuardAimPoint::FindOpenHeight() const {
    for (float height : {0.f, 0.3f, 0.6f, 0.8f, 1.1f, 1.4f})
        if (Sight::CanHit(PlaceOf(height))) return height;
    return std::nullopt;
}

Vec3 GuardAimPoint::PlaceOf(float height) const {
    return Lerp(Guard->Body->SpineMid->Position(), Guard->Body->Head->Position(), height);
}
