/*
 * Remembers places the object has passed, and joins them with lines whose colour changes with age.
 * OnLateFrame drops old places from the back and adds new ones in front.
 */
#include "engine/render/effects/TrailRenderer.h"

namespace eng {

DESCRIBE(TrailRenderer) {
    FIELDS(Lifetime, Step, Width, StartColour, EndColour);
    METHODS(Clear);
}

void TrailRenderer::OnDisabled() {
    Drawable::OnDisabled();
    // Else the band would later join the old places to wherever the object is enabled again.
    Clear();
}

void TrailRenderer::OnLateFrame() {
    while (!_places.empty() && Time::Now > _places.back().Time + Lifetime) _places.pop_back();
    Vec3 now = Obj().Position();
    if (_places.empty() || SquaredDistance(now, _places.front().At) >= Step * Step)
        _places.push_front({now, Time::Now});
}

void TrailRenderer::Draw(Frame& frame) {
    // Starting at the object itself closes the gap to the newest place, which may be almost Step
    // away.
    Vec3 from = Obj().Position();
    Colour colour = StartColour;
    for (const Place& place : _places) {
        Colour next = Lerp(StartColour, EndColour, Progress(float(Time::Now - place.Time), Lifetime));
        if (place.At != from) frame.Lines.push_back({from, place.At, Width, colour, next});
        from = place.At;
        colour = next;
    }
}

}  // namespace eng
