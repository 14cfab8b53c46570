/*
 * Fills the debug panel with pages about the SDK: its start, the machine, the player's ids, the
 * log level and the ads. Everything is built once in OnStarted, but most lines are given functions
 * instead of values, so they ask the SDK anew whenever the panel calls them. The same functions
 * serve as conditions for buttons, which ties a button to the state shown beside it. What these
 * functions capture must therefore live longer than the method that made them.
 */
#include "game/dev/workshop/SdkPages.h"

#include "sdk/ads/AdvertisingSettings.h"
#include "sdk/ads/VelloranAdvertising.h"
#include "sdk/ads/applovin/AppLovinHelper.h"
#include "sdk/core/device/AppState.h"
#include "sdk/core/device/DeviceUtilities.h"
#include "sdk/core/device/ScreenOrientationService.h"
#include "sdk/core/utility/UserIdStorage.h"

using namespace VelloranSDK::Module;
using Advertising::AdType;
using Advertising::VelloranAdvertising;
using Core::Velloran;
using Debug::DebugConfig;

DESCRIBE(SdkPages) {}

static constexpr const char* kPlacement = "DebugPanel";
// Stands in wherever the panel wants a condition and there is nothing to restrict.
static bool Always() {
    return true;
}

void SdkPages::OnStarted() {
    // The service is made before AddMachine, whose network line reads it through this component.
    _network = Obj().AddComponent<Core::InternetReachabilityService>();
    AddStart();
    AddMachine();
    AddIds();
    AddLog();
    AddAds(AdType::RewardedVideo, "Rewarded video");
    AddAds(AdType::Interstitial, "Interstitial");
    AddAllAds();
}

void SdkPages::AddStart() {
    const char *page = DebugConfig::Application, *section = "SDK";
    Debug().CreateInfo(page, section, "Version", Velloran::SDK_VERSION);
    Debug().CreateStatus(page, section, "Started", false, Always, Velloran::IsInitialized);
    // The condition is the opposite of the status above, so the start is offered only until the
    // SDK is initialized.
    Debug().CreateButton(
        page, section, "Start it", Always, [] { return !Velloran::IsInitialized(); }, Velloran::Initialize);
}

void SdkPages::AddMachine() {
    const char *page = DebugConfig::Application, *section = "Machine";
    Debug().CreateInfo(
        page, section, "Screen",
        [] {
            // The service is resolved at each reading and not while the page is built, so the line
            // follows a turn of the screen.
            auto screen = Velloran::ServiceLocator().Resolve<Core::IScreenOrientationService>();
            Vec2 size = screen->ScreenSize();
            return Format("{0}, {1} x {2}", NameOf(screen->CurrentOrientation()), int(size.x), int(size.y));
        },
        Always);
    Debug().CreateInfo(
        page, section, "Hidden by a notch",
        [] { return Velloran::ServiceLocator().Resolve<Core::ScreenUtility>()->GetScreenInsets().Text(); },
        Always);
    Debug().CreateInfo(
        page, section, "Network",
        [this] {
            // The names are picked by the enum's number: 0 is none, 1 a phone company's network, 2
            // a local one. A new or moved value of the enum needs the same change here, as the
            // index isn't checked.
            constexpr const char* kNames[] = {"none", "of a phone company", "local"};
            return std::string(kNames[int(_network->InternetReachability())]);
        },
        Always);
    Debug().CreateInfo(
        page, section, "Seconds in the foreground",
        [] { return Format("{0:0}", Core::AppState::RealtimeSinceStartupWithoutBackground()); }, Always);
}

void SdkPages::AddIds() {
    // The id comes as a pointer to a getter, so one lambda serves all three services. The getter
    // is called at each reading, and an id that arrives late replaces the words for an empty one.
    auto add = [](const char* service, const std::string& (Core::IUserIdStorage::*id)() const) {
        auto text = [id] {
            const std::string& known = (Velloran::UserIdStorage().get()->*id)();
            return known.empty() ? std::string("not known yet") : known;
        };
        Debug().CreateInfo(DebugConfig::IDs, "The player's", service, text, Always);
    };
    add("Advertising", &Core::IUserIdStorage::AdvertisingCustomId);
    add("AppsFlyer", &Core::IUserIdStorage::AppsFlyerId);
    add("Firebase", &Core::IUserIdStorage::FirebaseId);
}

void SdkPages::AddLog() {
    using Core::LogLevel;
    // It is static because the lambda below uses it without a capture, after this method has
    // returned. The names are made in the same order, so the chosen index fits both.
    static constexpr LogLevel kLevels[] = {LogLevel::Info, LogLevel::Warning, LogLevel::Error,
                                           LogLevel::None};
    std::vector<std::string> names;
    for (LogLevel level : kLevels) names.push_back(NameOf(level));
    // The place in the list is the index shown at first: with the level at Warning it is 1.
    auto current = std::find(std::begin(kLevels), std::end(kLevels), Velloran::Logger().LogLevel());
    Debug().CreateDropdown(DebugConfig::Debug, "Log", "Lines from this level on", names,
                           int(current - std::begin(kLevels)), [](int chosen) {
                               // The level goes both into the settings and to the running logger,
                               // so that the two agree.
                               Velloran::Settings().LoggingSettings.SetOverridenLogLevel(kLevels[chosen]);
                               Velloran::Logger().SetLogLevel(kLevels[chosen]);
                           });
}

void SdkPages::AddAds(AdType type, const char* section) {
    const char* page = DebugConfig::Advertising;
    // One test feeds the status and both buttons, so showing and throwing away are offered only
    // while an ad is available for this placement.
    auto isThere = [type] { return VelloranAdvertising::IsAdAvailable(type, kPlacement); };
    // The text is shared by the callback that writes it and the line that reads it, both of which
    // outlive this call. Each call makes its own, so the two kinds of ads don't mix their answers.
    auto answer = std::make_shared<std::string>("none yet");
    auto show = [type, answer] {
        auto hear = [answer](Advertising::AdActionResultType result) { *answer = NameOf(result); };
        if (type == AdType::RewardedVideo) VelloranAdvertising::ShowRewardVideo(kPlacement, hear);
        else VelloranAdvertising::ShowInterstitialVideo(kPlacement, hear);
    };
    auto destroy = [type] {
        // Without a registered helper the button does nothing.
        if (auto helper = Velloran::ServiceLocator().Resolve<AppLovin::IAppLovinHelper>())
            helper->Of(type).DestroyLoadedAd();
    };
    Debug().CreateToggle(
        page, section, "May load", false, Always,
        [type] {
            // The toggle reads the SDK's own list of loading types and keeps no copy, so it also
            // shows changes made elsewhere.
            auto& settings = Advertising::AdvertisingSettings::Instance();
            return Advertising::Contains(settings.ActiveLoadingAdModules, type);
        },
        [type](bool may) { VelloranAdvertising::SetAdLoadingStatus(type, may); });
    Debug().CreateStatus(page, section, "Loaded", false, Always, isThere);
    Debug().CreateButton(page, section, "Show it", Always, isThere, show);
    Debug().CreateButton(page, section, "Throw it away", Always, isThere, destroy);
    Debug().CreateInfo(
        page, section, "Last answer", [answer] { return *answer; }, Always);
}

void SdkPages::AddAllAds() {
    const char *page = DebugConfig::Advertising, *section = "All";
    Debug().CreateToggle(page, section, "Held back", false, nullptr, Always, [](bool held) {
        // Every type is locked or unlocked for this panel's placement only, the same one that the
        // buttons above use.
        for (AdType type : Advertising::kAllAdTypes)
            (held ? VelloranAdvertising::LockAd : VelloranAdvertising::UnlockAd)(type, kPlacement);
    });
    Debug().CreateButton(page, section, "Look into the mediation", Always, Velloran::IsInitialized,
                         VelloranAdvertising::ValidateIntegration);
}
