// Marks where somebody at the base may play the guitar.
#pragma once

class GuitarPoint : public Component {
    COMPONENT(GuitarPoint, Component)
};
