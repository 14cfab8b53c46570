// Counts what a thread of the tests' program takes from the heap: others may have work of their own.
#include <cstdlib>
#include <new>

#include "tests/weapons/Range.h"

static thread_local size_t gAllocations;

size_t Allocations() {
    return gAllocations;
}

void* operator new(size_t size) {
    ++gAllocations;
    if (void* memory = std::malloc(size ? size : 1)) return memory;
    throw std::bad_alloc();
}
void* operator new(size_t size, const std::nothrow_t&) noexcept {  // that of the standard library's sorting
    ++gAllocations;
    return std::malloc(size ? size : 1);
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}
