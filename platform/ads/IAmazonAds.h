// A separate ad market, which is asked for a bid before the mediation loads an ad.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace platform {

class IAmazonAds {
public:
    struct Options {
        std::string AppId;
        bool Logs = false;
        bool UsesLocation = false;
        std::string MediationNetwork;            // the mediation that gets the bids
        std::vector<std::string> MraidVersions;  // versions of the page format that ads may use
    };
    struct State {
        bool IsInitialized = false, IsInTestMode = false, UsesLocation = false;
    };
    struct Answer {
        bool IsSuccess = false;
        int ErrorCode = 0;
        std::string Text;  // the response, or the error's message
    };
    virtual ~IAmazonAds() = default;
    static std::shared_ptr<IAmazonAds> MakeLocal();
    virtual State Initialize(const Options&) = 0;
    virtual void Request(const std::string& slotId, int width, int height, bool isVideo,
                         std::function<void(Answer)>) = 0;
};

}  // namespace platform
