// The store's form for reviews.
#pragma once
#include <functional>
#include <memory>
#include <string>

namespace platform {

class IReviewManager {
public:
    using Answer = std::function<void(bool good)>;

    virtual ~IReviewManager() = default;
    virtual void RequestReviewFlow(Answer) = 0;  // the answer allows one launch
    virtual void LaunchReviewFlow(Answer) = 0;

    static std::shared_ptr<IReviewManager> MakeLocal();
};

}  // namespace platform
