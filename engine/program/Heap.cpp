#include "engine/program/Heap.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <cstdint>
#include <cstdlib>

namespace eng {

// What a level needs lies in one heap of large pages: to get as much in small ones, each at its first touch,
// took a quarter of a start.
void PrepareHeap() {
    constexpr int kHeap = 256 << 20, kLargest = 32 << 20;
    constexpr uintptr_t kPage = 2 << 20;
    mallopt(M_ARENA_MAX, 1);  // a heap for each worker costs 30 MB and saves no time
    mallopt(M_MMAP_THRESHOLD, kLargest);
    mallopt(M_TRIM_THRESHOLD, kHeap);
    mallopt(M_TOP_PAD, kHeap);
    auto start = (uintptr_t(sbrk(0)) + kPage - 1) / kPage * kPage;
    // The heap grows at the first need. Volatile, or the compiler leaves both calls out.
    void* volatile need = std::malloc(kPage);
    std::free(need);
    mallopt(M_TOP_PAD, kLargest);
    auto end = uintptr_t(sbrk(0)) / kPage * kPage;
    if (end > start) madvise(reinterpret_cast<void*>(start), end - start, MADV_HUGEPAGE);
}

}  // namespace eng
