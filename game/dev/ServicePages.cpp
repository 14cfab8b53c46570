/*
 * Shows the outside pages one after another in a single routine: the start of the SDK, two kinds
 * of ads, the store and a web page. Each step opens its page, lets Rest hold it for Duration and
 * then closes or answers it if it is still there; the web page comes last and stays open.
 * ShowStart has to be first, since it returns only when the SDK is initialized.
 */
#include "game/dev/ServicePages.h"

#include "platform/ServiceScript.h"
#include "platform/ads/AdPage.h"
#include "platform/consent/ConsentPage.h"
#include "platform/device/Device.h"
#include "platform/store/StorePage.h"
#include "platform/web/WebPage.h"
#include "sdk/ads/VelloranAdvertising.h"
#include "sdk/privacy/PrivacyPolicyController.h"

using namespace VelloranSDK::Module;
using Advertising::AdType;
using Advertising::VelloranAdvertising;
using Core::Velloran;

DESCRIBE(ServicePages) {
    FIELDS(Duration);
}

void ServicePages::OnCreated() {
    // The device outlives this scene, so its former setting is kept here and put back in
    // OnDestroyed.
    _wasAttended = std::exchange(platform::Device::Get().IsAttended, true);  // pages wait for an answer
    platform::ServiceScript::Add("consent.status", "Required");
}
void ServicePages::OnDestroyed() {
    platform::Device::Get().IsAttended = _wasAttended;
}

// Ends when Duration has passed or the page is gone, whichever is first; an empty page ends it at
// once. After it the callers must test their page again before they touch it.
Routine ServicePages::Rest(Ref<Component> page) {
    double end = Time::Real + Duration;
    while (page && Time::Real < end) co_await NextFrame{};
}

Routine ServicePages::ShowAll() {
    co_await ShowStart();
    co_await ShowAd(AdType::RewardedVideo);
    co_await ShowAd(AdType::Interstitial);
    co_await ShowStore();
    Velloran::WebPresenter()->Show("https://ninewells.example/privacy");
    co_await Rest(World::Find<platform::WebPage>());
}

// Starting the SDK opens the privacy window and the consent form, unless they were answered before.
Routine ServicePages::ShowStart() {
    if (!Velloran::IsInitialized()) Velloran::Initialize();
    // Looks anew in each round for whichever window is open, so it doesn't matter which of them
    // come, or whether any does.
    while (!Velloran::IsInitialized()) {
        if (auto window = World::Find<PrivacyPolicy::PrivacyPolicyController>()) {
            co_await Rest(window);
            if (window) window->AcceptPrivatePolicy();
        } else if (auto form = World::Find<platform::ConsentPage>()) {
            co_await Rest(form);
            if (form) form->Answer(false);
        }
        // Without this wait a round that finds no window would spin forever and never let the SDK
        // go on.
        co_await NextFrame{};
    }
}

Routine ServicePages::ShowAd(AdType type) {
    VelloranAdvertising::SetAdLoadingStatus(type, true);
    while (!VelloranAdvertising::IsAdAvailable(type, "Pages")) co_await NextFrame{};
    if (type == AdType::RewardedVideo) VelloranAdvertising::ShowRewardVideo("Pages", {});
    else VelloranAdvertising::ShowInterstitialVideo("Pages", {});
    // The page need not be there in the frame in which the ad was asked for.
    Ref<platform::AdPage> page;
    while (!(page = World::Find<platform::AdPage>())) co_await NextFrame{};
    co_await Rest(page);
    if (page) page->Close();
    // Gives the closed page a frame to go, because the next ShowAd takes whatever AdPage it finds.
    co_await NextFrame{};
}

Routine ServicePages::ShowStore() {
    platform::StoreProduct product;
    product.LocalizedTitle = "A sack of 12,000 coins and a word of thanks";
    product.LocalizedPriceText = "$19.99";
    platform::StorePage::Open(product, [](bool) {});
    auto page = World::Find<platform::StorePage>();
    co_await Rest(page);
    if (page) page->Answer(false);
}
