#include "engine/program/Heap.h"

#include <malloc.h>

namespace eng {

// Reading a picture takes up to 30 MB and frees them again. The heap keeps this memory: new memory from the
// system would have to be cleared for each picture.
void PrepareHeap() {
    constexpr int kStep = 4 << 20, kLargest = 32 << 20, kSpare = 64 << 20;
    mallopt(M_ARENA_MAX, 1);  // a heap for each worker costs 30 MB and saves no time
    mallopt(M_MMAP_THRESHOLD, kLargest);
    mallopt(M_TRIM_THRESHOLD, kSpare);
    mallopt(M_TOP_PAD, kStep);
}

}  // namespace eng
