/*
 * Brings up Firebase, sends events and ad revenue to it, and fetches the instance id for UserInfo.
 * Initialize checks the dependencies; OnDependencies then sets the log level, announces that
 * Firebase is ready and reports the status, and OnInitialized asks for the id. Results of tasks
 * pass through FirebaseUtility, which keeps the consent answer in gAllowed and decides whether an
 * error is logged. The installer at the end connects the game and ad adapters.
 */
#include "sdk/analytics/firebase/Firebase.h"

#include "engine/core/text/Text.h"
#include "platform/Service.h"
#include "sdk/analytics/AnalyticsInstaller.h"
#include "sdk/analytics/areas/UserInfo.h"
#include "sdk/core/device/AppUtility.h"
#include "sdk/privacy/tcf/TcfEuV2.h"

namespace VelloranSDK::Module::Firebase {

using namespace Analytics;
using Core::PropertyMap;
using Core::Velloran;
using Outside = platform::Service<platform::IFirebase>;

DESCRIBE(FirebaseAnalyticsOverridesSettings) {
    FIELDS(GameEventSettings, InterstitialEventSettings, RewardedEventSettings);
}
DESCRIBE(FirebaseRevenueFilterSettings) {
    FIELDS(RevenueFilterEnabledAndroid, RevenueFilterEnabledIos, NetworksToFilter);
}

// ---- Consent. An unreadable text counts as consent: the flag only affects what is logged.
struct Allowed {
    // Starts as true, so a read before the first update counts as consent.
    bool Value = true;
};
static PerRun<Allowed> gAllowed;
static const Core::Needed<Core::AppUtility> kUtility;

static bool GetIsStoreAndAccessDeviceInfoAllowed() {
    auto utility = kUtility.Get();
    // Outside the GDPR zone no consent is needed, so 0 ends here. The -1 of a zone that isn't
    // cached goes on to the consent text.
    if (!utility || utility->GetCachedIntValue(Core::Privacy::TcfGdprZoneCacheKey, -1) == 0) return true;
    std::string text = utility->GetCachedStringValue(Core::Privacy::TcfStringCacheKey);
    // An empty text counts as consent without a logged error, unlike one that can't be parsed.
    if (text.empty()) return true;
    try {
        // Index 0 is purpose 1 of the TCF, storing and accessing information on a device. at()
        // throws on an empty list, so that case ends in the catch below too.
        return Gpp::Encoder::Section::TcfEuV2(text).GetPurposeConsents().at(0);
    } catch (const std::exception& error) {
        Velloran::Logger().LogError("Failed to parse tcf string: {0}", error.what());
        return true;
    }
}
bool FirebaseUtility::IsStoreAndAccessDeviceInfoAllowed() {
    // Gives the stored answer and doesn't read the cache again, so call the update first when the
    // answer may have changed.
    return gAllowed->Value;
}
void FirebaseUtility::UpdateIsStoreAndAccessDeviceInfoAllowed() {
    gAllowed->Value = GetIsStoreAndAccessDeviceInfoAllowed();
    // Written with each update, so crash reports show the same answer that the code goes by.
    Outside::Get().SetCrashKey("StoreAndAccessDeviceInfoAllowed", gAllowed->Value ? "True" : "False");
}
bool FirebaseUtility::IsNeedLogException(const platform::IFirebase::TaskResult& task, bool isCriticalTask) {
    // Comes before the check for an error, so a successful task renews the answer too. The
    // instance id callback relies on this when it reads the flag right afterwards.
    UpdateIsStoreAndAccessDeviceInfoAllowed();
    if (task.Exception.empty()) return false;
    // An error without a code is logged whatever the consent answer is, and adds nothing to the
    // crash report here.
    if (!task.ErrorCode) return true;
    Outside::Get().SetCrashKey("LastFbsExceptionErrorCode", std::to_string(*task.ErrorCode));
    Outside::Get().LogToCrashReport(
        Format("Received FirebaseException: ErrorCode: {0}, Message: {1}", *task.ErrorCode, task.Exception));
    // When consent is refused, a failed id request returns false here, while the failed dependency
    // check, which is critical, still returns true. The crash report has the error in both cases.
    return isCriticalTask || gAllowed->Value;
}

// ---- The service
void FirebaseAnalyticsService::Initialize(bool isTrackingEnabled) {
    AbstractAnalyticsService::Initialize(isTrackingEnabled);
    Velloran::Logger().LogInfo("Initialize Firebase");
    FirebaseUtility::UpdateIsStoreAndAccessDeviceInfoAllowed();
    Ref<FirebaseAnalyticsService> self = this;
    Outside::Get().CheckAndFixDependencies([self](const platform::IFirebase::TaskResult& task) {
        // Needs no service, so the error is logged even if the service is gone by now.
        if (FirebaseUtility::IsNeedLogException(task, true)) LogError("Firebase: {0}", task.Exception);
        // A task without a value counts as "UnavailableOther", which OnDependencies turns into
        // Failed.
        if (self) self->OnDependencies(task.Value.value_or("UnavailableOther"));
    });
}
void FirebaseAnalyticsService::OnDependencies(const std::string& status) {
    if (status != "Available") {
        Velloran::Logger().LogError("Could not resolve all Firebase dependencies: {0}", status);
        return InvokeOnServiceInitialized(Core::InitializationStatus::Failed);
    }
    // Info is passed on as "Debug". A level not listed here leaves Firebase's own level as it was,
    // and the start goes on.
    switch (Velloran::Settings().LoggingSettings.CurrentLogLevel()) {
        case Core::LogLevel::Error: Outside::Get().SetLogLevel("Error"); break;
        case Core::LogLevel::Warning: Outside::Get().SetLogLevel("Warning"); break;
        case Core::LogLevel::Info: Outside::Get().SetLogLevel("Debug"); break;
        default: Velloran::Logger().LogError("Unsupported LogLevel");
    }
    // Raised before the status is reported, so its listeners run ahead of whatever waits for
    // Success.
    OnFirebaseDependenciesReady.Raise();
    InvokeOnServiceInitialized(Core::InitializationStatus::Success);
}
void FirebaseAnalyticsService::OnInitialized() {
    AbstractAnalyticsService::OnInitialized();
    // Copies _user and not this, so the callback doesn't depend on the service being alive when
    // the id arrives.
    RequestAnalyticsInstanceIdAsync([user = _user](std::string id) {
        if (user) user->SetFirebaseID(id);
    });
}

// The callback runs only for an id that isn't blank. After a failure or a blank id it is not
// called at all, so a caller must not wait for it.
void FirebaseAnalyticsService::RequestAnalyticsInstanceIdAsync(std::function<void(std::string)> callback) {
    Outside::Get().GetAnalyticsInstanceId([callback](const platform::IFirebase::TaskResult& task) {
        if (FirebaseUtility::IsNeedLogException(task, false)) LogError("Firebase: {0}", task.Exception);
        if (task.Value) {
            if (!IsBlank(*task.Value)) callback(*task.Value);
            return;
        }
        bool allowed = FirebaseUtility::IsStoreAndAccessDeviceInfoAllowed();
        // With consent refused a missing id is to be expected and gives a warning; otherwise it is
        // an error.
        Velloran::Logger().Log(
            allowed ? Core::LogLevel::Error : Core::LogLevel::Warning,
            Format("Failed to get analytics instance id. Store and access info allowed: {0}",
                   allowed ? "True" : "False"));
    });
}

// Integers and doubles keep their type; everything else is sent as text.
void FirebaseAnalyticsService::SendEventToService(const std::string& eventName, const PropertyMap& properties,
                                                  bool) {
    std::vector<platform::IFirebase::Parameter> parameters;
    for (auto& [key, value] : properties) {
        // Widened, so int and int64_t values arrive as the same kind of parameter.
        if (auto* whole = value.As<int>()) parameters.emplace_back(key, int64_t(*whole));
        else if (auto* large = value.As<int64_t>()) parameters.emplace_back(key, *large);
        else if (auto* number = value.As<double>()) parameters.emplace_back(key, *number);
        else parameters.emplace_back(key, value.Text());
    }
    Outside::Get().LogEvent(eventName, parameters);
    Velloran::Logger().LogEvent(ServiceName(), eventName, properties);
}

namespace {

class FirebaseGameEventsAnalytics final
    : public NumberedGameEventsAnalytics<FirebaseAnalyticsOverridesSettings> {
    BINDABLE(FirebaseGameEventsAnalytics, IGameEventsAnalytics)
public:
    using NumberedGameEventsAnalytics::NumberedGameEventsAnalytics;

protected:
    const char* ClassName() const override { return TypeName; }
};

class FirebaseMediationAdsAnalytics final
    : public AbstractMediationAdsAnalytics<FirebaseAnalyticsOverridesSettings> {
public:
    explicit FirebaseMediationAdsAnalytics(IAnalytics& analytics) : AbstractMediationAdsAnalytics(analytics) {
        auto& filter = FirebaseRevenueFilterSettings::Instance();
        // Copied once, when the adapter is made. While the filter is off the list stays empty, and
        // the loop below then holds nothing back.
        if (filter.RevenueFilterEnabled()) _networksToIgnore = filter.NetworksToFilter;
    }
    void SendAdImpressionReceived(AdParams params) override {
        PropertyMap properties{{"ad_platform", params.MediationName},
                               {"ad_source", params.AdNetworkName},
                               {"ad_unit_name", params.AdTypeName()},
                               {"ad_format", params.AdFormatName},
                               {"placement", params.Placement},
                               {"currency", "USD"},
                               {"value", params.Revenue}};
        // Sent for filtered networks too; only "ad_impression" below is held back.
        _analytics.SendEvent("custom_ad_impression", properties);
        std::string network = ToLower(params.AdNetworkName);
        // An entry matches anywhere in the network's name and in any case: "AdMob" also stops
        // "admob_native". An empty entry would match each network.
        for (const std::string& ignored : _networksToIgnore)
            if (network.find(ToLower(ignored)) != network.npos) return;
        // Firebase counts ad revenue from this event, so sending it for a network that already
        // reports its own would count the same money twice.
        _analytics.SendEvent("ad_impression", properties);
    }

protected:
    const char* ClassName() const override { return "FirebaseMediationAdsAnalytics"; }

private:
    std::vector<std::string> _networksToIgnore;
};

class FirebaseInstaller final : public AbstractAnalyticsInstaller<FirebaseAnalyticsService> {
public:
    FirebaseInstaller() : AbstractAnalyticsInstaller(&AnalyticsSettings::IsFirebaseEnabled) {}
    const char* Name() const override { return "FirebaseInstaller"; }

protected:
    void InstallAnalyticsMediationAds(IMediationAnalyticsService& ads) override {
        // One adapter serves the three ad types, as it takes the type from the parameters of each
        // impression.
        auto all = std::make_shared<FirebaseMediationAdsAnalytics>(*Service);
        for (AdType type : {AdType::Banner, AdType::Interstitial, AdType::RewardedVideo})
            ads.AddAnalyticsAds(all, type);
    }
    void InstallGameEventsAnalytics(IGameEventsAnalyticsService& game) override {
        AddGameEvents<FirebaseGameEventsAnalytics>(game);
    }
};

}  // namespace

void ConfigureFirebaseModule() {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<FirebaseInstaller>());
}

}  // namespace VelloranSDK::Module::Firebase
