#include "game/levels/triggers/LocationArea.h"

DESCRIBE(LocationAreaTrackable) {}
DESCRIBE(LocationAreaBounds) {
    FIELDS(Size);
}
DESCRIBE(LocationAreaController) {
    FIELDS(CheckEverySeconds, ContainedStateUpdateEvent, EnterEvent, ExitEvent);
}

void LocationAreaTrackable::OnEnabled() {
    Position = Obj().Position();
    LocationAreaController::AddTracker(*this);
}
void LocationAreaTrackable::OnDisabled() {
    LocationAreaController::RemoveTracker(*this);
}

bool LocationAreaBounds::Contains(Vec3 position) const {
    Vec3 way = position - _center;
    return IsLive() && std::fabs(way.x) <= Size.x / 2 && std::fabs(way.y) <= Size.y / 2 &&
           std::fabs(way.z) <= Size.z / 2;
}

void LocationAreaController::AddTracker(LocationAreaTrackable& tracker) {
    RemoveTracker(tracker);
    _trackers->push_back(&tracker);
}
void LocationAreaController::RemoveTracker(LocationAreaTrackable& tracker) {
    std::erase_if(*_trackers, [&](const Ref<LocationAreaTrackable>& it) { return !it || it == &tracker; });
}

void LocationAreaController::OnCreated() {
    _areas = Obj().GetComponentsInChildren<LocationAreaBounds>(Inactive::Include);
}

bool LocationAreaController::Contains(const LocationAreaTrackable& tracker) const {
    return std::any_of(_areas.begin(), _areas.end(),
                       [&](auto& area) { return area && area->Contains(tracker.Position); });
}

void LocationAreaController::OnFrame() {
    if (Time::Now < _nextCheckTime) return;
    _nextCheckTime = Time::Now + CheckEverySeconds;
    bool isContained = std::any_of(_trackers->begin(), _trackers->end(),
                                   [&](auto& tracker) { return tracker && Contains(*tracker); });
    if (_isContained == isContained) return;
    _isContained = isContained;
    ContainedStateUpdateEvent.Invoke(isContained);
    if (isContained) EnterEvent.Invoke();
    else ExitEvent.Invoke();
}
