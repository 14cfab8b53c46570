// Outside services never answer inside the call: their answers come later, between two frames.
#pragma once
#include <functional>
#include <future>
#include <memory>
#include <thread>

namespace platform {

// Calls back on the main thread, in the next frame at the earliest. Calls for one time keep their order.
void Later(double realSeconds, std::function<void()>);
inline void Later(std::function<void()> call) {
    Later(0, std::move(call));
}

template <class Result, class Done>
void LaterWhenReady(std::shared_ptr<std::future<Result>> result, Done done) {
    Later([result, done] {
        if (result->wait_for(std::chrono::seconds(0)) == std::future_status::ready) done(result->get());
        else LaterWhenReady(result, done);
    });
}
// Does slow work on another thread and passes its result to `done` as above. The program's end doesn't wait.
template <class Work, class Done>
void LaterFromThread(Work work, Done done) {
    std::promise<std::invoke_result_t<Work>> promise;
    LaterWhenReady(std::make_shared<std::future<std::invoke_result_t<Work>>>(promise.get_future()), done);
    std::thread([work = std::move(work), promise = std::move(promise)]() mutable {
        promise.set_value(work());
    }).detach();
}

}  // namespace platform
