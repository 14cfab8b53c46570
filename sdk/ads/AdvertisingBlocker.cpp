/*
 * Keeps a set of reasons for each kind of ad and raises an event when a kind goes from free to
 * blocked or back. The constructor ties the locks to the event hub, the consent form and the web
 * view, so from then on their events drive them. A full-screen ad holds its lock from the attempt
 * to show it until it closes or fails to open. Other code can add its own reasons through LockAd
 * and UnlockAd.
 */
#include "sdk/ads/AdvertisingBlocker.h"

#include "sdk/core/Velloran.h"
#include "sdk/core/abstraction/IConsentManager.h"
#include "sdk/core/abstraction/IWebView.h"

namespace VelloranSDK::Module::Advertising {

void IAdvertisingBlocker::LockAllAdTypes(const std::string& reason) {
    for (AdType type : kAllAdTypes) LockAd(type, reason);
}
void IAdvertisingBlocker::UnlockAllAdTypes(const std::string& reason) {
    for (AdType type : kAllAdTypes) UnlockAd(type, reason);
}

AdvertisingBlockerManager::AdvertisingBlockerManager(const std::set<AdType>& fullScreenTypes)
    : _fullScreenTypes(fullScreenTypes) {
    Core::ServiceLocator& locator = Core::Velloran::ServiceLocator();
    if (auto hub = locator.Resolve<IAdvertisingManagerEvents>()) {
        hub->AdTryShow.Add(this, &AdvertisingBlockerManager::OnTryShow);
        hub->AdOpened.Add(this, &AdvertisingBlockerManager::OnOpened);
        hub->AdClosed.Add(this, &AdvertisingBlockerManager::OnClosed);
    }
    // The handlers run after the constructor has returned, so they copy the pointer in reason. It
    // stays valid because the AdBlockers texts are static constants.
    auto hold = [this](Event<>& from, Event<>& to, const char* reason) {
        from.Add(this, [this, reason] { LockAllAdTypes(reason); });
        to.Add(this, [this, reason] { UnlockAllAdTypes(reason); });
    };
    if (auto consent = locator.Resolve<Core::IConsentManager>())
        hold(consent->OnConsentFormShowed, consent->OnConsentFormClosed, AdBlockers::CmpAdBlocker);
    if (auto web = locator.Resolve<Core::IWebView>())
        hold(web->OnShowed, web->OnClosed, AdBlockers::WebViewAdBlocker);
}

bool AdvertisingBlockerManager::IsAdAvailable(AdType type) const {
    auto reasons = _reasons.find(type);
    return reasons == _reasons.end() || reasons->second.empty();
}
void AdvertisingBlockerManager::LockAd(AdType type, const std::string& reason) {
    auto& reasons = _reasons[type];
    // Only the first reason raises the event. If a web view opens during a full-screen ad, the set
    // grows from 1 to 2 in silence, and closing the ad leaves 1, so the kind stays blocked.
    if (reasons.insert(reason).second && reasons.size() == 1) AdTypeBlocked.Raise(type);
}
void AdvertisingBlockerManager::UnlockAd(AdType type, const std::string& reason) {
    auto& reasons = _reasons[type];
    // Erasing an unknown reason returns 0, so an unlock without a matching lock raises nothing.
    if (reasons.erase(reason) && reasons.empty()) AdTypeUnblocked.Raise(type);
}

void AdvertisingBlockerManager::OnTryShow(IMediationAdActionParams& params) {
    if (_fullScreenTypes.contains(params.AdType)) LockAllAdTypes(AdBlockers::FullScreenAdBlocker);
}
void AdvertisingBlockerManager::OnOpened(IMediationAdActionParams& params) {
    // A failed opening ends the show, so the lock from OnTryShow is lifted here. A close event
    // that still follows finds no such reason and changes nothing.
    if (params.ActionResultType == AdActionResultType::Error) OnClosed(params);
}
void AdvertisingBlockerManager::OnClosed(IMediationAdActionParams& params) {
    if (_fullScreenTypes.contains(params.AdType)) UnlockAllAdTypes(AdBlockers::FullScreenAdBlocker);
}

}  // namespace VelloranSDK::Module::Advertising
