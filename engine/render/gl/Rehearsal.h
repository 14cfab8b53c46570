// One example of each kind of thing that pictures show. Drivers finish a program only when it first draws,
// which takes up to a tenth of a second. The examples are drawn before the first level is seen, so that no
// fight stops for that.
#pragma once
#include "engine/render/Frame.h"

namespace eng {

class Rehearsal {
public:
    // Puts the next example into an empty frame. False when there are no more.
    bool Fill(Frame&);

private:
    int _next = 0;
    Surface _solid, _glass{.IsTransparent = true};
    MeshRef _rigid, _bent;
};

}  // namespace eng
