// The Facebook library, as the SDK's module calls it.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace platform {

class IFacebook {
public:
    virtual ~IFacebook() = default;
    static std::shared_ptr<IFacebook> MakeLocal();
    // The callback tells only that the attempt has ended, not that it succeeded; ask IsInitialized
    // inside it.
    virtual void Init(std::function<void()> onComplete) = 0;
    // False before Init has completed, and also after an attempt that failed.
    virtual bool IsInitialized() const = 0;
    virtual void ActivateApp() = 0;
    virtual void SetDataProcessingOptions(const std::vector<std::string>& options, int country,
                                          int state) = 0;
    virtual void SetAdvertiserTrackingEnabled(bool) = 0;
    virtual void SetAdvertiserIDCollectionEnabled(bool) = 0;
};

}  // namespace platform
