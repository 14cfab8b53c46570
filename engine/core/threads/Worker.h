// One thread for work that isn't urgent: it reads files and prepares what will soon be seen.
#pragma once
#include <functional>
#include <future>

namespace eng {

class Worker {
public:
    // Runs the work after everything given earlier. It must not touch objects, and what it refers to must
    // live until it is done. The future also passes on exceptions. Work that hasn't begun when the program
    // ends is dropped.
    template <class F>
    static auto Do(F work) {
        auto task = std::make_shared<std::packaged_task<decltype(work())()>>(std::move(work));
        auto result = task->get_future();
        Add([task] { (*task)(); });
        return result;
    }

    // Finishes the current work and drops the rest. Call it before main() ends: afterwards the work would use
    // things that are already destroyed.
    static void End();

private:
    static void Add(std::function<void()>);
};

}  // namespace eng
