/*
 * Runs the consent dialogue as coroutines: finds the status, loads a form, shows it and reports
 * its closing. The service answers through callbacks that change a flag of the manager, and the
 * coroutine watches that flag frame by frame. Waits for the status and for loading have a time
 * limit, while a wait for an open form lasts until its callback comes. A caller that arrives
 * during a running status request or load joins it and sends no second one.
 */
#include "sdk/privacy/AdMobConsentManager.h"

#include "engine/storage/Preferences.h"
#include "platform/Service.h"
#include "sdk/analytics/areas/UserAnalytics.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/device/AppUtility.h"
#include "sdk/core/running/CoroutineRunner.h"
#include "sdk/core/startup/Patience.h"

namespace VelloranSDK::Module::PrivacyPolicy {

using Core::Velloran;
using Outside = platform::Service<platform::IConsentPlatform>;
using platform::ConsentStatus;

static int FormNumber() {
    // Numbers start at 1 when nothing is stored yet.
    return Preferences::GetInt(AdMobConsentManager::FormNumberKey, 1);
}
// Measures a step for the report on the SDK's start.
class StepTimer {
public:
    StepTimer(const char* name, bool isUserDependent)
        : _observer(Velloran::ServiceLocator().Resolve<Core::IInitObserver>()),
          _name(name),
          _isUserDependent(isUserDependent),
          _start(_observer ? _observer->CurrentTime() : 0) {}
    void Stop() const {
        if (_observer)
            _observer->SetModuleUnitInitTime(Core::ModuleType::PrivacyPolicy, _name, _start,
                                             _isUserDependent);
    }

private:
    // Must stay declared before _start, whose initialiser reads it: members are built in the order
    // of declaration.
    std::shared_ptr<Core::IInitObserver> _observer;
    // Only the pointer is kept, so pass a literal or other text that outlives the timer.
    const char* _name;
    bool _isUserDependent;
    float _start;
};

std::string AdMobConsentManager::PluginVersion() const {
    return Outside::Get().PluginVersion();
}
bool AdMobConsentManager::IsUserConsentRequired() const {
    return Outside::Get().Status() == ConsentStatus::Required;
}
bool AdMobConsentManager::IsUserConsentMutable() const {
    ConsentStatus status = Outside::Get().Status();
    // Obtained counts too, so a player who has already answered can change the answer. Unknown and
    // NotRequired give false.
    return status == ConsentStatus::Obtained || status == ConsentStatus::Required;
}
bool AdMobConsentManager::IsUserConsentNotRequired() const {
    return Outside::Get().Status() == ConsentStatus::NotRequired;
}
bool AdMobConsentManager::IsConsentFormAvailable() const {
    // The latest finished load must have succeeded, and the service must still have the form.
    return _hasForm && Outside::Get().IsFormAvailable();
}
void AdMobConsentManager::ResetConsentStatus() {
    // The manager's own flags keep their values here; the next status update or load sets them
    // anew.
    Outside::Get().Reset();
}

static void Log(const std::string& line) {
    Velloran::Logger().LogInfo("AdMobConsentManager: " + line);
}

// A service that doesn't answer must not keep the player out. Code that needs the answer later asks again.
Routine AdMobConsentManager::WaitWhile(bool AdMobConsentManager::*isAwaited) {
    double end = Time::Real + Core::Patience::Seconds();
    while (this->*isAwaited && Time::Real < end) co_await NextFrame{};
    // The old value is still true only if the time ran out. Clearing the flag then lets a later
    // call send a new request, where it would otherwise join the unanswered one.
    if (std::exchange(this->*isAwaited, false)) Core::Patience::Lose();
}

Routine AdMobConsentManager::Initialize() {
    // Later calls return at once, even while the first is still waiting.
    if (std::exchange(_isInitialized, true)) co_return;
    StepTimer timer("admob_consent_init_time", false);
    Velloran::Logger().LogInfo("Start initializing AdMobConsentManager");
    co_await UpdateConsentStatus();
    timer.Stop();
}

Routine AdMobConsentManager::UpdateConsentStatus() {
    if (!std::exchange(_isConsentInfoLoading, true)) {
        // The answer may come after the manager's end, so the callback holds a Ref and checks it
        // first.
        Ref<AdMobConsentManager> self = this;
        Outside::Get().Update(false, [self](std::optional<platform::ConsentError> error) {
            if (!self) return;
            self->_isConsentInfoLoading = false;
            Log(error ? Format("OnInitializeConsentInfo: Failed withErrorCode: {0} and Message: {1}",
                               error->Code, error->Message)
                      : Format("OnInitializeConsentInfo: Success with Status: {0}", Outside::Get().Status()));
            // Set after success and failure alike: if the status is Obtained, the initial form
            // needn't be shown.
            self->_isInitialConsentFormPassed = Outside::Get().Status() == ConsentStatus::Obtained;
            self->OnConsentStatusUpdate.Raise();
        });
    }
    co_await WaitWhile(&AdMobConsentManager::_isConsentInfoLoading);
}

Routine AdMobConsentManager::LoadConsentForm() {
    std::optional<StepTimer> timer;
    if (!std::exchange(_isConsentFormLoading, true)) {
        // Only the first load is timed. A caller that joins a running load has no timer.
        if (std::exchange(_isFirstFormLoading, false)) timer.emplace("admob_consent_form_load_time", false);
        Velloran::Logger().LogInfo("AdMobConsentManager: Start loading consent form");
        Ref<AdMobConsentManager> self = this;
        Outside::Get().LoadForm([self](std::optional<platform::ConsentError> error) {
            if (!self) return;
            // A failed load also withdraws a form that was loaded earlier.
            self->_hasForm = !error;
            self->_isConsentFormLoading = false;
            Log(error ? Format(
                            "OnConsentFormLoaded: Form failed to load: Code: {0} Message: {1} ConsentStatus: "
                            "{2}",
                            error->Code, error->Message, Outside::Get().Status())
                      : Format("OnConsentFormLoaded: Success with ConsentStatus: {0}",
                               Outside::Get().Status()));
        });
    }
    co_await WaitWhile(&AdMobConsentManager::_isConsentFormLoading);
    // Reached after a timeout as well, so the reported time is then about as long as the limit.
    if (timer) timer->Stop();
}

// The caller waits until flag has the value valueAtEnd: the initial form turns its "passed" flag
// to true, the update form turns its "showing" flag to false.
void AdMobConsentManager::Show(const char* callback, bool& flag, bool valueAtEnd) {
    _currentCmpFormInfo = {.Num = FormNumber()};
    _formShownAt = Time::Real;
    Ref<AdMobConsentManager> self = this;
    Outside::Get().ShowPrivacyOptionsForm(
        [self, callback, &flag, valueAtEnd](std::optional<platform::ConsentError> error) {
            if (!self) return;
            // Set before the error is looked at, so a form that failed also ends the caller's
            // wait.
            flag = valueAtEnd;
            self->OnConsentFormClosed.Raise();
            self->OnConsentStatusUpdate.Raise();
            if (error)
                return Log(Format("{0}: Code: {1} Message: {2}ConsentStatus: {3}", callback, error->Code,
                                  error->Message, Outside::Get().Status()));
            Log(Format("{0}: ConsentStatus: {1}", callback, Outside::Get().Status()));
            // Reached only without an error: a failed form is neither counted nor sent.
            self->TrySendCurrentCmpInfo();
        });
}

Routine AdMobConsentManager::ShowInitialConsentForm() {
    if (!IsUserConsentRequired() || _isInitialConsentFormPassed) co_return;
    if (!IsConsentFormAvailable()) co_await LoadConsentForm();
    // A load that failed or ran out of time leaves no form, and the start then goes on without
    // one.
    if (!IsConsentFormAvailable()) co_return;
    StepTimer timer("user_consent_time", true);
    Show("OnCloseInitialConsentForm", _isInitialConsentFormPassed, true);
    while (!_isInitialConsentFormPassed) co_await NextFrame{};
    timer.Stop();
}

void AdMobConsentManager::TryShowUpdateConsentForm() {
    // The caller is no coroutine, so the runner carries the steps; without a runner nothing is
    // shown.
    if (auto runner = _runner.Get()) runner->Run(ShowUpdateConsentFormEnumerator());
}
Routine AdMobConsentManager::ShowUpdateConsentFormEnumerator() {
    // The flag covers loading as well as showing, so a second request during either is dropped.
    // Any new way out below has to clear it, or the form could not be opened again.
    if (std::exchange(_isUpdateConsentFormShowing, true)) co_return;
    // An Unknown status would fail the tests below, so it is asked for again first.
    if (Outside::Get().Status() == ConsentStatus::Unknown) co_await UpdateConsentStatus();
    if (IsUserConsentMutable()) co_await LoadConsentForm();
    if (!IsUserConsentMutable() || !IsConsentFormAvailable()) {
        _isUpdateConsentFormShowing = false;
        co_return;
    }
    OnConsentFormShowed.Raise();
    if (auto analytics = _analytics.Get()) analytics->SendTryShowUpdateCmp(FormNumber());
    Show("OnCloseUpdateConsentForm", _isUpdateConsentFormShowing, false);
    while (_isUpdateConsentFormShowing) co_await NextFrame{};
}

void AdMobConsentManager::TrySendCurrentCmpInfo() {
    if (auto utility = _utility.Get()) {
        _currentCmpFormInfo.TcfString = utility->GetCachedStringValue(Core::Privacy::TcfStringCacheKey);
        _currentCmpFormInfo.AdditionalConsents =
            utility->GetCachedStringValue(Core::Privacy::TcfAdditionalConsentsCacheKey);
    }
    // The difference is taken in double and narrowed afterwards, which keeps it exact enough
    // however large the clock value is.
    _currentCmpFormInfo.Time = float(Time::Real - _formShownAt);
    // The record keeps the number from when the form was shown: a form shown as 3 is sent as 3,
    // and 4 is stored for the next. This counts even without analytics.
    Preferences::SetInt(FormNumberKey, FormNumber() + 1);
    if (auto analytics = _analytics.Get()) analytics->SendCmpClosed(_currentCmpFormInfo);
}

}  // namespace VelloranSDK::Module::PrivacyPolicy
