#pragma once

namespace eng {

// Call this at the program's very beginning: it sets how memory is taken from the system.
void PrepareHeap();

}  // namespace eng
