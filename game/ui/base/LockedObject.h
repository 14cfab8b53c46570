// Marks the object that stands in for a locked one.
#pragma once

class LockedObject : public Component {
    COMPONENT(LockedObject, Component)
};
