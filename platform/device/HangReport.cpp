/*
 * Turns captured call stacks into a report of threads and their source places. Both entry points
 * fill a list of threads and a list of stacks in the same order, the main thread first, and Make
 * joins the two by index.
 */
#include "platform/device/HangReport.h"

#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

namespace platform {

static HangReport Make(std::vector<HangThread> threads, const std::vector<eng::CallStack>& stacks,
                       int lines) {
    // A negative limit becomes 0 first, because size_t(-1) would be a huge one.
    auto places = eng::CallStack::PlacesOf(stacks, size_t(std::max(0, lines)));
    for (size_t i = 0; i < threads.size(); ++i)
        for (auto& place : places[i]) threads[i].stack.push_back({place.Function, place.File, place.Line});
    return {.callstacks = std::move(threads)};
}

HangReport DescribeHang(std::string state, const eng::CallStack& main, int lines) {
    return Make({{.name = "main", .state = std::move(state)}}, {main}, lines);
}

HangReport DescribeHangOfAll(std::string state, const eng::CallStack& main, pid_t mainThread, int lines) {
    std::vector<HangThread> threads{{.name = "main", .state = std::move(state)}};
    std::vector<eng::CallStack> stacks{main};
    std::error_code ended;  // threads may end during the loop
    for (auto& folder : std::filesystem::directory_iterator("/proc/self/task", ended)) {
        pid_t thread = std::atoi(folder.path().filename().c_str());
        if (thread == mainThread || thread == gettid()) continue;  // the calling thread is not of interest
        std::ifstream name(folder.path() / "comm");
        std::getline(name, threads.emplace_back(HangThread{.state = "RUNNABLE", .supervised = false}).name);
        // When no stack can be had, an empty one is pushed, so that index i means the same thread
        // in both lists.
        stacks.push_back(eng::CallStack::Of(thread).value_or(eng::CallStack()));
    }
    return Make(std::move(threads), stacks, lines);
}

}  // namespace platform
