// Asks the consent service what the player has to be asked, and shows its form.
#pragma once
#include "engine/core/Routine.h"
#include "platform/ConsentPlatform.h"
#include "sdk/core/abstraction/Consent.h"

namespace VelloranSDK::Module::PrivacyPolicy {

class AdMobConsentManager final : public eng::Object, public Core::IConsentManager {
    BINDABLE(AdMobConsentManager, Core::IConsentManager)
public:
    static constexpr const char* FormNumberKey = "Velloran.Cmp.FormNum";
    eng::Event<> OnConsentStatusUpdate;

    std::string PluginVersion() const;
    bool IsUserConsentRequired() const;
    bool IsUserConsentMutable() const override;
    bool IsConsentFormAvailable() const;

    // co_await these; each ends when its question is answered.
    eng::Routine Initialize();
    eng::Routine LoadConsentForm();
    eng::Routine ShowInitialConsentForm();  // only where consent is required and was not given yet
    void TryShowUpdateConsentForm();        // from the options; one at a time
    void ResetConsentStatus();

private:
    eng::Routine WaitWhile(bool AdMobConsentManager::*isAwaited);
    eng::Routine UpdateConsentStatus();
    eng::Routine ShowUpdateConsentFormEnumerator();
    void Show(const char* callback, bool& flag, bool valueAtEnd);
    void TrySendCurrentCmpInfo();

    bool _isInitialized = false, _isConsentInfoLoading = false, _isConsentFormLoading = false,
         _hasForm = false, _isInitialConsentFormPassed = false, _isFirstFormLoading = true,
         _isUpdateConsentFormShowing = false;
    Core::ICmpInfo _currentCmpFormInfo;
    double _formShownAt = 0;
};

}  // namespace VelloranSDK::Module::PrivacyPolicy
