// Marks a spot where a character at the base can play the guitar.
#pragma once

class GuitarPoint : public Component {
    COMPONENT(GuitarPoint, Component)
};
