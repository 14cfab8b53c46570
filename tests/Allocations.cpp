#include "tests/Allocations.h"

#include <cstdlib>
#include <new>
#include <utility>

#include "engine/core/log/CallStack.h"
#include "engine/core/text/Format.h"

static thread_local size_t gTaken;
static thread_local eng::CallStack* gFirst;  // if set, the next allocation stores its call stack there

static void* Take(size_t size) {
    ++gTaken;
    if (gFirst) *std::exchange(gFirst, nullptr) = eng::CallStack::Here();
    return std::malloc(size ? size : 1);
}

std::string MemoryTaken(const std::function<void()>& work) {
    eng::CallStack first = eng::CallStack::Here();  // the very first call loads a library, which allocates
    gFirst = &first;
    size_t before = gTaken;
    work();
    size_t taken = gTaken - before;
    gFirst = nullptr;
    if (!taken) return "";
    std::string text = eng::Format("{0} times, first in", taken);
    for (const eng::CallStack::Place& place : first.Places(12))
        text += eng::Format("\n  {0}  {1}:{2}", place.Function, place.File, place.Line);
    return text;
}

void* operator new(size_t size) {
    if (void* memory = Take(size)) return memory;
    throw std::bad_alloc();
}
void* operator new(size_t size, const std::nothrow_t&) noexcept {  // the standard library's sorting uses this
    return Take(size);
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}
