// What the program's threads do at this moment, for developers who want to know why it doesn't answer.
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

// Each thread with so many lines at most. The main one's come from the caller: it may be he.
HangReport DescribeHang(std::string state, const eng::CallStack& main, int lines);
HangReport DescribeHangOfAll(std::string state, const eng::CallStack& main, pid_t mainThread, int lines);

}  // namespace platform
