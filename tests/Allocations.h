// What the tests' program takes from the heap.
#pragma once
#include <functional>
#include <string>

// Does the work and tells how often it took memory, and where first. Empty when it took none. Only this
// thread counts: others may have work of their own.
std::string MemoryTaken(const std::function<void()>& work);
