// Blocks ads while something else has the screen. A kind of ad is allowed when no reason blocks it.
#pragma once
#include <map>
#include <set>

#include "sdk/ads/AdvertisingEvents.h"

namespace VelloranSDK::Module::Advertising {

// These reasons must differ from each other and from those of other callers: two holders with the
// same text would share one lock, and the first to finish would free both.
struct AdBlockers {
    static constexpr const char* FullScreenAdBlocker = "VLSDK_AdBlocker_FullScreenAd";
    static constexpr const char* CmpAdBlocker = "VLSDK_AdBlocker_CMP";
    static constexpr const char* WebViewAdBlocker = "VLSDK_AdBlocker_WebView";
};

class IAdvertisingBlocker : public eng::Object {
public:
    // Raised per kind when its first reason arrives and when its last one goes, not for each lock
    // or unlock.
    eng::Event<AdType> AdTypeBlocked, AdTypeUnblocked;
    virtual bool IsAdAvailable(AdType) const = 0;
    // Reasons form a set, not a count: locking twice with the same reason needs one unlock.
    virtual void LockAd(AdType, const std::string& reason) = 0;
    virtual void UnlockAd(AdType, const std::string& reason) = 0;
    void LockAllAdTypes(const std::string& reason);
    void UnlockAllAdTypes(const std::string& reason);
};

class AdvertisingBlockerManager final : public IAdvertisingBlocker {
public:
    explicit AdvertisingBlockerManager(const std::set<AdType>& fullScreenTypes);
    bool IsAdAvailable(AdType) const override;
    void LockAd(AdType, const std::string& reason) override;
    void UnlockAd(AdType, const std::string& reason) override;

private:
    void OnTryShow(IMediationAdActionParams&);
    void OnOpened(IMediationAdActionParams&);
    void OnClosed(IMediationAdActionParams&);
    // A reference to the owner's set, so types added later take effect here at once. The set must
    // outlive this object.
    const std::set<AdType>& _fullScreenTypes;
    // A kind with no entry and a kind with an empty set both mean that nothing blocks it.
    std::map<AdType, std::set<std::string>> _reasons;
};

}  // namespace VelloranSDK::Module::Advertising
