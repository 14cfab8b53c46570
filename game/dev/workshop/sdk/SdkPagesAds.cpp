/*
 * Builds the ad pages: AddAds makes one section for a type of ad, AddAllAds one for all types
 * together. The controls call the SDK's static advertising functions directly, and the only state
 * kept here is the text of the last answer, one for each section.
 */
#include "game/dev/workshop/sdk/SdkPages.h"

#include "sdk/ads/AdvertisingSettings.h"
#include "sdk/ads/VelloranAdvertising.h"
#include "sdk/ads/applovin/AppLovinHelper.h"

using namespace VelloranSDK::Module;
using Advertising::AdType;
using Advertising::VelloranAdvertising;
using Core::Velloran;
using Debug::DebugConfig;

// Used for asking, showing, locking and unlocking alike, so an ad is checked under the placement
// it is shown with, and a lock is lifted under the name that set it.
static constexpr const char* kPlacement = "DebugPanel";

void SdkPages::AddAds(AdType type, const char* section) {
    const char* page = DebugConfig::Advertising;
    auto isThere = [type] { return VelloranAdvertising::IsAdAvailable(type, kPlacement); };
    // Shared by the show callback, which writes it, and the row, which reads it. The shared
    // pointer keeps it alive after AddAds returns, however late the result comes.
    auto answer = std::make_shared<std::string>("none yet");
    auto show = [type, answer] {
        auto hear = [answer](Advertising::AdActionResultType result) { *answer = NameOf(result); };
        if (type == AdType::RewardedVideo) VelloranAdvertising::ShowRewardVideo(kPlacement, hear);
        else VelloranAdvertising::ShowInterstitialVideo(kPlacement, hear);
    };
    // The helper is looked up at the moment of the press; without one the button does nothing.
    auto destroy = [type] {
        if (auto helper = Velloran::ServiceLocator().Resolve<AppLovin::IAppLovinHelper>())
            helper->Of(type).DestroyLoadedAd();
    };
    // The switch reads its position from the SDK's settings instead of remembering it, so it also
    // follows changes made elsewhere.
    Debug().CreateToggle(
        page, section, "May load", false, IsAlways,
        [type] {
            auto& settings = Advertising::AdvertisingSettings::Instance();
            return Advertising::Has(settings.ActiveLoadingAdModules, type);
        },
        [type](bool may) { VelloranAdvertising::SetAdLoadingStatus(type, may); });
    Debug().CreateStatus(page, section, "Loaded", false, IsAlways, isThere);
    // Showing and throwing away use the same check as the status above, so both depend on an ad
    // being available.
    Debug().CreateButton(page, section, "Show it", IsAlways, isThere, show);
    Debug().CreateButton(page, section, "Throw it away", IsAlways, isThere, destroy);
    Debug().CreateInfo(
        page, section, "Last answer", [answer] { return *answer; }, IsAlways);
}

void SdkPages::AddAllAds() {
    const char *page = DebugConfig::Advertising, *section = "All";
    // The switch picks one of the two functions and calls it for each ad type: on locks them all,
    // off unlocks them all.
    Debug().CreateToggle(page, section, "Held back", false, nullptr, IsAlways, [](bool held) {
        for (AdType type : Advertising::kAllAdTypes)
            (held ? VelloranAdvertising::LockAd : VelloranAdvertising::UnlockAd)(type, kPlacement);
    });
    Debug().CreateButton(page, section, "Look into the mediation", IsAlways, Velloran::IsInitialized,
                         VelloranAdvertising::ValidateIntegration);
}
