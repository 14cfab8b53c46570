// One thread for work that may come late: it reads files and prepares what will soon be seen.
#pragma once
#include <functional>
#include <future>

namespace eng {

class Worker {
public:
    // Runs it after all that was given before. It must not touch objects, and what it refers to must live
    // until it is done. The future also hands over what it throws; work that the program's end cuts off never
    // comes.
    template <class F>
    static auto Do(F work) {
        auto task = std::make_shared<std::packaged_task<decltype(work())()>>(std::move(work));
        auto result = task->get_future();
        Add([task] { (*task)(); });
        return result;
    }

    // Waits for what is being done; the rest never comes. After main() its work would miss things that are
    // gone.
    static void End();

private:
    static void Add(std::function<void()>);
};

}  // namespace eng
