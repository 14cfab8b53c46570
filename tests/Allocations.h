// Counts the test program's heap allocations.
#pragma once
#include <functional>
#include <string>

// Runs the work and reports how often it allocated memory, and where first; empty if it never did. Counts
// only this thread, as others may have work of their own.
std::string MemoryTaken(const std::function<void()>& work);
