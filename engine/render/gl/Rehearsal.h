// One thing of each kind that pictures show. Drivers finish a program only when it is first drawn with, and
// take up to a tenth of a second: drawn before the first level is seen, no fight waits for it.
#pragma once
#include "engine/render/Frame.h"

namespace eng {

class Rehearsal {
public:
    // Puts the next one into an empty frame. False when all have been there.
    bool Fill(Frame&);

private:
    int _next = 0;
    Surface _solid, _glass{.IsTransparent = true};
    MeshRef _rigid, _bent;
};

}  // namespace eng
