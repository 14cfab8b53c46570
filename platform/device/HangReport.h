// What the program's threads are doing at this moment, for developers who look into a hang.
#pragma once
#include "engine/core/describe/Describe.h"
#include "engine/core/log/CallStack.h"

namespace platform {

struct HangFrame {
    std::string func, file;
    int line = 0;
};
RECORD(HangFrame, func, file, line)
struct HangThread {
    std::string name, state;
    bool supervised = true;
    std::vector<HangFrame> stack;
};
RECORD(HangThread, name, state, supervised, stack)
struct HangReport {
    std::string title = "main", device = "desktop", name = "main";
    std::vector<HangThread> callstacks;
};
RECORD(HangReport, title, device, name, callstacks)

// At most `lines` lines per thread. The caller passes the main thread's stack, as it may run on that thread.
HangReport DescribeHang(std::string state, const eng::CallStack& main, int lines);
HangReport DescribeHangOfAll(std::string state, const eng::CallStack& main, pid_t mainThread, int lines);

}  // namespace platform
