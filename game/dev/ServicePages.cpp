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
using Advertising::VelloranAdvertising;
using Core::Velloran;

DESCRIBE(ServicePages) {
    FIELDS(Duration);
}

void ServicePages::OnCreated() {
    _wasAttended = std::exchange(platform::Device::Get().IsAttended, true);  // pages wait for an answer
    platform::ServiceScript::Add("consent.status", "Required");
}
void ServicePages::OnDestroyed() {
    platform::Device::Get().IsAttended = _wasAttended;
}

Routine ServicePages::Rest(Ref<Component> page) {
    double end = Time::Real + Duration;
    while (page && Time::Real < end) co_await NextFrame{};
}

Routine ServicePages::ShowAll() {
    if (!Velloran::IsInitialized()) Velloran::Initialize();
    // The SDK's start brings the first two by itself, to who has not answered them yet.
    while (!Velloran::IsInitialized()) {
        if (auto window = World::Find<PrivacyPolicy::PrivacyPolicyController>()) {
            co_await Rest(window);
            if (window) window->AcceptPrivatePolicy();
        } else if (auto form = World::Find<platform::ConsentPage>()) {
            co_await Rest(form);
            if (form) form->Answer(false);
        }
        co_await NextFrame{};
    }
    for (auto type : {Advertising::AdType::RewardedVideo, Advertising::AdType::Interstitial}) {
        VelloranAdvertising::SetAdLoadingStatus(type, true);
        while (!VelloranAdvertising::IsAdAvailable(type, "Pages")) co_await NextFrame{};
        if (type == Advertising::AdType::RewardedVideo) VelloranAdvertising::ShowRewardVideo("Pages", {});
        else VelloranAdvertising::ShowInterstitialVideo("Pages", {});
        Ref<platform::AdPage> ad;
        while (!(ad = World::Find<platform::AdPage>())) co_await NextFrame{};
        co_await Rest(ad);
        if (ad) ad->Close();
        co_await NextFrame{};
    }
    platform::StoreProduct product;
    product.LocalizedTitle = "A sack of 12,000 coins and a word of thanks";
    product.LocalizedPriceText = "$19.99";
    platform::StorePage::Open(product, [](bool) {});
    auto store = World::Find<platform::StorePage>();
    co_await Rest(store);
    if (store) store->Answer(false);
    Velloran::WebPresenter()->Show("https://ninewells.example/privacy");
    co_await Rest(World::Find<platform::WebPage>());
}
