#include "engine/program/Heap.h"

#include <malloc.h>

namespace eng {

// Each picture takes up to 30 MB and gives them back: they stay, or the system would clear them anew for the
// next one.
void PrepareHeap() {
    constexpr int kStep = 4 << 20, kLargest = 32 << 20, kSpare = 64 << 20;
    mallopt(M_ARENA_MAX, 1);  // a heap for each worker costs 30 MB and saves no time
    mallopt(M_MMAP_THRESHOLD, kLargest);
    mallopt(M_TRIM_THRESHOLD, kSpare);
    mallopt(M_TOP_PAD, kStep);
}

}  // namespace eng
