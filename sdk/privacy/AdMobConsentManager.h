// Asks the consent service which questions the player has to answer, and shows its form.
#pragma once
#include "platform/consent/IConsentPlatform.h"
#include "sdk/core/Needed.h"
#include "sdk/core/abstraction/IConsentManager.h"

namespace VelloranSDK::Module::Core {
class ICoroutineRunner;
class AppUtility;
}  // namespace VelloranSDK::Module::Core
namespace VelloranSDK::Module::Analytics {
class IUserAnalyticsService;
}

namespace VelloranSDK::Module::PrivacyPolicy {

class AdMobConsentManager final : public Core::IConsentManager {
    BINDABLE(AdMobConsentManager, Core::IConsentManager)
    Core::Needed<Core::ICoroutineRunner> _runner;
    Core::Needed<Core::AppUtility> _utility;
    Core::Needed<Analytics::IUserAnalyticsService> _analytics;

public:
    // Holds the number of the next form; under another key the count would start at 1 again.
    static constexpr const char* FormNumberKey = "Velloran.Cmp.FormNum";

    std::string PluginVersion() const override;
    bool IsUserConsentRequired() const override;
    bool IsUserConsentMutable() const override;
    bool IsUserConsentNotRequired() const override;
    bool IsConsentFormAvailable() const override;

    eng::Routine Initialize() override;
    eng::Routine LoadConsentForm() override;
    eng::Routine ShowInitialConsentForm() override;
    void TryShowUpdateConsentForm() override;
    void ResetConsentStatus() override;

private:
    // Takes a pointer to member so that one routine serves both loading flags.
    eng::Routine WaitWhile(bool AdMobConsentManager::*isAwaited);
    eng::Routine UpdateConsentStatus();
    eng::Routine ShowUpdateConsentFormEnumerator();
    // The flag must be a member of this object, because the callback writes to it long after the
    // call has returned.
    void Show(const char* callback, bool& flag, bool valueAtEnd);
    void TrySendCurrentCmpInfo();

    // The loading flags and _isUpdateConsentFormShowing mark work under way and keep a second
    // request from starting. _isFirstFormLoading turns false when the first load starts, not when
    // it ends.
    bool _isInitialized = false, _isConsentInfoLoading = false, _isConsentFormLoading = false,
         _hasForm = false, _isInitialConsentFormPassed = false, _isFirstFormLoading = true,
         _isUpdateConsentFormShowing = false;
    // Show starts it afresh, and TrySendCurrentCmpInfo completes it after a form closed without an
    // error.
    Core::ICmpInfo _currentCmpFormInfo;
    // The clock value when Show was called, from which the form's time is worked out.
    double _formShownAt = 0;
};

}  // namespace VelloranSDK::Module::PrivacyPolicy
