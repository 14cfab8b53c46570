#include "game/services/ReviewController.h"

#include "engine/program/App.h"
#include "platform/Service.h"
#include "platform/device/Device.h"
#include "platform/store/IReviewManager.h"

DESCRIBE(ReviewController) {
    FIELDS(StoreHost);
    METHODS(Call, ShowReview, DirectlyOpen);
}

void ReviewController::Call() {
    LogInfo("ReviewController call");
    ShowReview();
}

void ReviewController::DirectlyOpen() {
    platform::Device::OpenAddress(StoreHost + "/store/apps/details?id=" + *App::Identifier);
}

Routine ReviewController::Review() {
    using Reviews = platform::Service<platform::IReviewManager>;
    auto answer = std::make_shared<std::optional<bool>>();
    auto take = [answer](bool good) { *answer = good; };
    Reviews::Get().RequestReviewFlow(take);  // the answer is good for one launch
    while (!*answer) co_await NextFrame{};
    if (!**answer) co_return DirectlyOpen();
    answer->reset();
    Reviews::Get().LaunchReviewFlow(take);
    while (!*answer) co_await NextFrame{};
    if (!**answer) DirectlyOpen();
}
