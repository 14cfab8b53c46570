// One of the ad networks behind the mediation.
#pragma once
#include <memory>
#include <string>
#include <vector>

namespace platform {

class IAudienceNetwork {
public:
    virtual ~IAudienceNetwork() = default;
    static std::shared_ptr<IAudienceNetwork> MakeLocal();
    virtual std::string BuildVersion() const = 0;
    virtual void SetDataProcessingOptions(const std::vector<std::string>& options, int country,
                                          int state) = 0;
    virtual void Initialize() = 0;
};

}  // namespace platform
