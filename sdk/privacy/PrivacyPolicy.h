// Holds the SDK's start until the player has accepted the terms and answered the consent form.
#pragma once
#include "engine/content/Content.h"
#include "sdk/core/Needed.h"
#include "sdk/core/abstraction/IConsentManager.h"
#include "sdk/core/abstraction/IWebPresenter.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::Core {
class ICoroutineRunner;
class IInitObserver;
}  // namespace VelloranSDK::Module::Core

namespace VelloranSDK::Module::PrivacyPolicy {

class PrivacyPolicySettings : public Core::SettingsScriptable<PrivacyPolicySettings> {
    ASSET(PrivacyPolicySettings, eng::Asset)
public:
    eng::Ref<eng::Prefab> PrivacyPolicyPrefab;  // with a PrivacyPolicyController on its root
    std::string AndroidPrivacyPolicyLink, AndroidTermsLink, IosPrivacyPolicyLink, IosTermsLink;
};

class IPrivacyPolicyService : public eng::Object {
    BINDABLE(IPrivacyPolicyService)
public:
    virtual const std::string& PrivacyPolicyLink() const = 0;
    virtual const std::string& TermsOfUseLink() const = 0;
    virtual bool IsGdprAccepted() const = 0;
    virtual bool IsTcfGdprAccepted() const = 0;
    virtual bool IsTcfGdprNeeded() const = 0;  // the player still has to accept it under this law
    virtual eng::Routine InitializeGDPR() = 0;
    virtual void AcceptPrivacyPolicy() = 0;
    virtual void AcceptTcfPrivacyPolicy() = 0;
    virtual void OpenPrivacyPolicyLink() = 0;
    virtual void OpenTermsOfUseLink() = 0;
};

class PrivacyPolicyService final : public IPrivacyPolicyService {
    BINDABLE(PrivacyPolicyService, IPrivacyPolicyService)
    Core::Needed<Core::IConsentManager> _consentManager;
    Core::Needed<Core::IWebPresenter> _webPresenter;
    Core::Needed<Core::ICoroutineRunner> _runner;
    Core::Needed<Core::IInitObserver> _observer;

public:
    static constexpr const char *GdprKey = "VelloranGDPR", *TcfGdprKey = "VelloranTcfGDPR";
    const std::string& PrivacyPolicyLink() const override;
    const std::string& TermsOfUseLink() const override;
    bool IsGdprAccepted() const override;
    bool IsTcfGdprAccepted() const override;
    bool IsTcfGdprNeeded() const override;
    eng::Routine InitializeGDPR() override;
    void AcceptPrivacyPolicy() override;
    void AcceptTcfPrivacyPolicy() override;
    void OpenPrivacyPolicyLink() override;
    void OpenTermsOfUseLink() override;

private:
    eng::Routine ShowGdpr();
};

// The game's interface to the privacy policy. Safe to call at any time.
class VelloranPrivacyPolicy {
public:
    static inline eng::Event<> OnConsentFormClosed;
    static bool IsConsentFormAvailable();
    static void ShowUpdateConsentForm();
    static void ResetConsentFormStatus();
    static void ShowPrivacyPolicy();
    static void ShowTermsOfUse();
    static void Setup();  // called before the SDK starts
};

void ConfigureConsentManager();       // called before the first scene
void ConfigurePrivacyPolicyModule();  // called right after the first scene was loaded

}  // namespace VelloranSDK::Module::PrivacyPolicy
