// The processor time of this thread in ms. Other work on the machine hardly affects it.
#pragma once
#include <ctime>

inline double CpuTime() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) * 1e-6;
}
