#pragma once

namespace eng {

// At the program's very beginning: how memory is taken from the system.
void PrepareHeap();

}  // namespace eng
