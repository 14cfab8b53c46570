/*
 * Turns a button's number into a waypoint and sends the soldier there in the current MoveMode.
 */
#include "game/dev/workshop/range/ManualWayPointSelection.h"

#include "game/characters/Humanoid.h"
#include "game/characters/cover/WayPoint.h"

DESCRIBE(ManualWayPointSelection) {
    FIELDS(Player, Stay, StayLeft, StayRight, SitLeft, SitRight, Empty, MoveMode);
    NEEDS(Player);
    METHODS(SwitchMode, (GoTo, int));
}

void ManualWayPointSelection::GoTo(int index) {
    // The order here is what the buttons' numbers mean: 0 is Stay, 3 is SitLeft, and 6 is already
    // outside and ignored.
    const Ref<WayPoint> points[] = {Stay, StayLeft, StayRight, SitLeft, SitRight, Empty};
    if (index >= 0 && index < int(std::size(points))) GoTo(points[index]);
}
void ManualWayPointSelection::GoTo(Ref<WayPoint> wayPoint) {
    Player->GoToWithMode(wayPoint, MoveMode, false);
}
