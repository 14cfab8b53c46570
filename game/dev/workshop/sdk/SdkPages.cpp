/*
 * Builds the SDK's pages of the debug panel in one pass from OnStarted. Each Add method registers
 * the rows of one subject; most rows hand over a function instead of a value, so the panel can ask
 * for the present state later. Services come from the SDK's locator, and the analytics, remote
 * config and privacy rows are left out when theirs cannot be resolved at that time. The ad rows
 * are built in SdkPagesAds.cpp.
 */
#include "game/dev/workshop/sdk/SdkPages.h"

#include "engine/program/App.h"
#include "sdk/analytics/AnalyticsManager.h"
#include "sdk/core/device/ScreenOrientationService.h"
#include "sdk/core/device/ScreenUtility.h"
#include "sdk/core/running/AppState.h"
#include "sdk/core/utility/UserIdStorage.h"
#include "sdk/privacy/PrivacyPolicy.h"
#include "sdk/remoteconfig/RemoteConfig.h"

using namespace VelloranSDK::Module;
using Advertising::AdType;
using Core::Velloran;
using Debug::DebugConfig;

DESCRIBE(SdkPages) {}

void SdkPages::OnStarted() {
    // Has to exist before the panel first asks for the network row, which reads it through this
    // component.
    _network = Obj().AddComponent<Core::InternetReachabilityService>();
    AddStart();
    AddMachine();
    AddSpeed();
    AddIds();
    AddLog();
    AddAds(AdType::RewardedVideo, "Rewarded video");
    AddAds(AdType::Interstitial, "Interstitial");
    AddAllAds();
    AddAnalytics();
    AddRemoteValues();
    AddPrivacy();
}

void SdkPages::AddStart() {
    const char *page = DebugConfig::Application, *section = "SDK";
    // The version cannot change while the program runs, so it is passed as a plain value, while
    // the rows below pass functions.
    Debug().CreateInfo(page, section, "Version", Velloran::SDK_VERSION);
    Debug().CreateStatus(page, section, "Started", false, IsAlways, Velloran::IsInitialized);
    // The condition is the reverse of the status above: starting is offered only until the SDK is
    // initialised.
    Debug().CreateButton(
        page, section, "Start it", IsAlways, [] { return !Velloran::IsInitialized(); }, Velloran::Initialize);
}

void SdkPages::AddMachine() {
    const char *page = DebugConfig::Application, *section = "Machine";
    // The service is resolved inside the function, at each reading, so the row holds no pointer to
    // it and follows a turned or resized screen.
    Debug().CreateInfo(
        page, section, "Screen",
        [] {
            auto screen = Velloran::ServiceLocator().Resolve<Core::IScreenOrientationService>();
            Vec2 size = screen->ScreenSize();
            return Format("{0}, {1} x {2}", NameOf(screen->CurrentOrientation()), int(size.x), int(size.y));
        },
        IsAlways);
    Debug().CreateInfo(
        page, section, "Hidden by a notch",
        [] { return Velloran::ServiceLocator().Resolve<Core::ScreenUtility>()->GetScreenInsets().Text(); },
        IsAlways);
    Debug().CreateInfo(
        page, section, "Network",
        [this] {
            // The reachability value is used as an index, so the names must keep the order of that
            // enum: 0 reads as none and 2 as local. A new enum value needs a name here too.
            constexpr const char* kNames[] = {"none", "of a phone company", "local"};
            return std::string(kNames[int(_network->InternetReachability())]);
        },
        IsAlways);
    Debug().CreateInfo(
        page, section, "Seconds in the foreground",
        [] { return Format("{0:0}", Core::AppState::RealtimeSinceStartupWithoutBackground()); }, IsAlways);
}

void SdkPages::AddSpeed() {
    const char *page = DebugConfig::Performance, *section = "This moment";
    // The frame's time is in seconds and shown in milliseconds: 0.02 becomes 20.
    Debug().CreateInfo(
        page, section, "The last frame", [] { return Format("{0:1} ms", Time::RealDelta * 1000); }, IsAlways);
    Debug().CreateInfo(
        page, section, "The machine's memory", [] { return Format("{0} MB", App::MemoryMB()); }, IsAlways);
}

void SdkPages::AddIds() {
    // Takes the getter as a pointer to a member, so that the three ids share one way of being read
    // and shown.
    auto add = [](const char* service, const std::string& (Core::IUserIdStorage::*id)() const) {
        // Asked again at each reading, because an id may arrive after the page is built; until
        // then the row says that it is not known yet.
        auto text = [id] {
            const std::string& known = (Velloran::UserIdStorage().get()->*id)();
            return known.empty() ? std::string("not known yet") : known;
        };
        Debug().CreateInfo(DebugConfig::IDs, "The player's", service, text, IsAlways);
    };
    add("Advertising", &Core::IUserIdStorage::AdvertisingCustomId);
    add("AppsFlyer", &Core::IUserIdStorage::AppsFlyerId);
    add("Firebase", &Core::IUserIdStorage::FirebaseId);
}

void SdkPages::AddLog() {
    using Core::LogLevel;
    // One table serves the names, the starting choice and the callback. It is static, so the
    // callback can still use it after AddLog has returned.
    static constexpr LogLevel kLevels[] = {LogLevel::Info, LogLevel::Warning, LogLevel::Error,
                                           LogLevel::None};
    std::vector<std::string> names;
    // Names are added in the table's order, so the index chosen in the list is also the index of
    // the level.
    for (LogLevel level : kLevels) names.push_back(NameOf(level));
    auto current = std::find(std::begin(kLevels), std::end(kLevels), Velloran::Logger().LogLevel());
    // The starting choice is the distance from the table's beginning: a logger at Warning gives 1.
    Debug().CreateDropdown(DebugConfig::Debug, "Log", "Lines from this level on", names,
                           int(current - std::begin(kLevels)), [](int chosen) {
                               // The choice goes to the settings as an override and also to the
                               // logger, so that it applies to the running program.
                               Velloran::Settings().LoggingSettings.SetOverridenLogLevel(kLevels[chosen]);
                               Velloran::Logger().SetLogLevel(kLevels[chosen]);
                           });
}

void SdkPages::AddAnalytics() {
    auto analytics = Velloran::ServiceLocator().Resolve<Analytics::IAnalyticsManagerSettings>();
    if (!analytics) return;
    // Each row captures its own copy of the service handle, since the loop's reference is gone by
    // the time the panel asks.
    for (auto& service : analytics->Services)
        Debug().CreateStatus(DebugConfig::Analytics, "Services", service->ServiceName(), false, IsAlways,
                             [service] { return service->IsInitialized(); });
}

void SdkPages::AddRemoteValues() {
    auto config = Velloran::ServiceLocator().Resolve<RemoteConfig::IRemoteConfig>();
    if (!config) return;
    const char* page = DebugConfig::RemoteConfig;
    Debug().CreateInfo(
        page, "Values", "They are", [config] { return std::string(NameOf(config->Status())); }, IsAlways);
    // Rows are made for the keys that are in the cache now; one that arrives later gets no row.
    // The value is read through GetString each time, so a row that exists can show a newer value.
    // Copying the key into the function keeps it valid after the loop.
    for (auto& [key, value] : *config->Cache.Values)
        Debug().CreateInfo(
            page, "Values", key, [config, key = key] { return config->GetString(key); }, IsAlways);
}

void SdkPages::AddPrivacy() {
    auto policy = Velloran::ServiceLocator().Resolve<PrivacyPolicy::IPrivacyPolicyService>();
    auto consent = Velloran::ServiceLocator().Resolve<Core::IConsentManager>();
    // The page needs both services; if either is absent, none of its rows are made.
    if (!policy || !consent) return;
    const char *page = DebugConfig::PrivacyPolicy, *terms = "Terms", *form = "Consent";
    Debug().CreateStatus(page, terms, "Accepted", false, IsAlways,
                         [policy] { return policy->IsGdprAccepted(); });
    Debug().CreateButton(page, terms, "Read the policy", nullptr, IsActive,
                         [policy] { policy->OpenPrivacyPolicyLink(); });
    Debug().CreateButton(page, terms, "Read the terms", nullptr, IsActive,
                         [policy] { policy->OpenTermsOfUseLink(); });
    // Shared by both buttons, so changing and forgetting the consent are open under the same
    // condition.
    auto canChange = [consent] { return consent->IsUserConsentMutable(); };
    Debug().CreateStatus(page, form, "Still to be given", false, IsAlways,
                         [consent] { return consent->IsUserConsentRequired(); });
    Debug().CreateButton(page, form, "Change it", IsAlways, canChange,
                         [consent] { consent->TryShowUpdateConsentForm(); });
    Debug().CreateButton(page, form, "Forget it", IsAlways, canChange,
                         [consent] { consent->ResetConsentStatus(); });
}
