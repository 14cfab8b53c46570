// Marks what stands in the place of something locked.
#pragma once

class LockedObject : public Component {
    COMPONENT(LockedObject, Component)
};
