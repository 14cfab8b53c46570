// Boxes that tell the scene when somebody is inside, as in a room that sounds different from the street. They
// check at intervals, not every frame.
#pragma once

// Marks an object that the boxes look for.
class LocationAreaTrackable : public Component {
    COMPONENT(LocationAreaTrackable, Component)
public:
    Vec3 Position;  // in the world

    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override { Position = Obj().Position(); }
};

// One box, aligned with the world's axes. It stays where it was when it was created.
class LocationAreaBounds : public Component {
    COMPONENT(LocationAreaBounds, Component)
public:
    Vec3 Size{1, 1, 1};  // metres

    bool Contains(Vec3 position) const;

    void OnCreated() override { _center = Obj().Position(); }

private:
    Vec3 _center;
};

// The parent of some boxes, which together form one place.
class LocationAreaController : public Component {
    COMPONENT(LocationAreaController, Component)
public:
    float CheckEverySeconds = 1;
    Hook<bool> ContainedStateUpdateEvent;  // true: somebody is inside; false: nobody is any more
    Hook<> EnterEvent, ExitEvent;

    static void AddTracker(LocationAreaTrackable&);
    static void RemoveTracker(LocationAreaTrackable&);
    bool IsContainedAnyTracker() const { return _isContained; }

    void OnCreated() override;
    void OnFrame() override;

private:
    bool Contains(const LocationAreaTrackable&) const;

    static inline PerRun<std::vector<Ref<LocationAreaTrackable>>> _trackers;
    std::vector<Ref<LocationAreaBounds>> _areas;
    bool _isContained = false;
    double _nextCheckTime = 0;
};
