/*
 * Holds back the SDK's start until the player has accepted the privacy policy and, where required,
 * dealt with the consent form. The module's installer runs InitializeGDPR, which gets the consent
 * status, then shows the privacy window and last the consent form. Acceptance lives in two
 * preference flags: the Accept methods set them, and ShowGdpr checks them every frame. The static
 * functions near the end pass the game's calls on to whichever services are bound.
 */
#include "sdk/privacy/PrivacyPolicy.h"

#include "engine/core/text/Text.h"
#include "engine/program/App.h"
#include "engine/storage/Preferences.h"
#include "sdk/core/running/CoroutineRunner.h"
#include "sdk/privacy/AdMobConsentManager.h"

namespace VelloranSDK::Module::PrivacyPolicy {

using Core::Velloran;

DESCRIBE(PrivacyPolicySettings) {
    FIELDS(PrivacyPolicyPrefab, AndroidPrivacyPolicyLink, AndroidTermsLink, IosPrivacyPolicyLink,
           IosTermsLink);
}

const std::string& PrivacyPolicyService::PrivacyPolicyLink() const {
    return PrivacyPolicySettings::Instance().AndroidPrivacyPolicyLink;
}
const std::string& PrivacyPolicyService::TermsOfUseLink() const {
    return PrivacyPolicySettings::Instance().AndroidTermsLink;
}
bool PrivacyPolicyService::IsGdprAccepted() const {
    return Preferences::GetInt(GdprKey) != 0;
}
bool PrivacyPolicyService::IsTcfGdprAccepted() const {
    return Preferences::GetInt(TcfGdprKey) != 0;
}
bool PrivacyPolicyService::IsTcfGdprNeeded() const {
    // Without a consent manager this is false, so only the general acceptance counts.
    return !IsTcfGdprAccepted() && _consentManager && _consentManager->IsUserConsentMutable();
}
void PrivacyPolicyService::AcceptPrivacyPolicy() {
    // Sets the general flag alone; ShowGdpr goes on waiting while the TCF one is still needed.
    Preferences::SetInt(GdprKey, 1);
}
void PrivacyPolicyService::AcceptTcfPrivacyPolicy() {
    Preferences::SetInt(TcfGdprKey, 1);
}
void PrivacyPolicyService::OpenPrivacyPolicyLink() {
    if (_webPresenter) _webPresenter->Show(PrivacyPolicyLink());
}
void PrivacyPolicyService::OpenTermsOfUseLink() {
    if (_webPresenter) _webPresenter->Show(TermsOfUseLink());
}

// While the player reads, the start needn't run at the highest frame rate.
struct Pause {
    Pause() { App::SetStarting(false); }
    // Being a destructor, this runs on each way out of the scope, an early return included.
    ~Pause() { App::SetStarting(true); }
};

Routine PrivacyPolicyService::InitializeGDPR() {
    if (!_consentManager) {
        co_await ShowGdpr();
        co_return;
    }
    // This has to come before ShowGdpr, because IsTcfGdprNeeded depends on the consent status.
    co_await _consentManager->Initialize();
    if (_consentManager->IsUserConsentMutable())  // the form loads while the window is open
        _runner->Run(_consentManager->LoadConsentForm());
    co_await ShowGdpr();
    // A status of Obtained lets the form load above, but ends here: the player has answered
    // already.
    if (!_consentManager->IsUserConsentRequired()) co_return;
    // The Pause inside ShowGdpr has ended by now, so the two don't overlap.
    Pause pause;
    // If the load started above is still running, this joins it.
    co_await _consentManager->ShowInitialConsentForm();
}

Routine PrivacyPolicyService::ShowGdpr() {
    // An earlier acceptance may not be enough: with the general flag at 1, the TCF flag at 0 and a
    // status of Required, the window is shown again.
    if (IsGdprAccepted() && !IsTcfGdprNeeded()) co_return;
    Velloran::Logger().LogInfo("Request GDPR");
    auto observer = _observer.Get();
    float start = observer ? observer->CurrentTime() : 0;
    Pause pause;
    Ref<SceneObject> window;
    if (auto prefab = PrivacyPolicySettings::Instance().PrivacyPolicyPrefab) {
        window = &prefab->Instantiate();
        window->Persistent = true;
    } else {  // continuing would send data without consent
        Velloran::Logger().LogError("there is no privacy window: the start waits for an acceptance");
    }
    while (!IsGdprAccepted() || IsTcfGdprNeeded()) co_await NextFrame{};
    // The loop watches only the flags, so it can also end without a window if the acceptance is
    // set elsewhere.
    if (window) World::Destroy(*window);
    if (observer)
        observer->SetModuleUnitInitTime(Core::ModuleType::PrivacyPolicy, "user_gdpr_time", start, true);
}

// ---- The game's interface
static std::shared_ptr<Core::IConsentManager> Manager() {
    // Resolved anew at each call, so a manager bound later is found too. Callers check for null.
    return Velloran::ServiceLocator().Resolve<Core::IConsentManager>();
}
bool VelloranPrivacyPolicy::IsConsentFormAvailable() {
    auto manager = Manager();
    return manager && manager->IsConsentFormAvailable();
}
void VelloranPrivacyPolicy::ShowUpdateConsentForm() {
    if (auto manager = Manager()) manager->TryShowUpdateConsentForm();
}
void VelloranPrivacyPolicy::ResetConsentFormStatus() {
    if (auto manager = Manager()) manager->ResetConsentStatus();
}
void VelloranPrivacyPolicy::ShowPrivacyPolicy() {
    if (auto service = Velloran::ServiceLocator().Resolve<IPrivacyPolicyService>())
        service->OpenPrivacyPolicyLink();
}
void VelloranPrivacyPolicy::ShowTermsOfUse() {
    if (auto service = Velloran::ServiceLocator().Resolve<IPrivacyPolicyService>())
        service->OpenTermsOfUseLink();
}
void VelloranPrivacyPolicy::Setup() {
    Velloran::OnInitializationStarted().Add(+[] {
        // Looked up when initialization starts and not in Setup, so the manager may be bound
        // between the two.
        auto manager = Manager();
        if (!manager) return;
        manager->OnConsentFormClosed.Add(manager.get(), [] {
            Velloran::Logger().LogInfo("CMP form closed.");
            OnConsentFormClosed.Raise();
        });
    });
}

namespace {

class PrivacyPolicyModuleInstaller final : public Core::AbstractModuleInstaller {
public:
    const char* Name() const override { return "PrivacyPolicyModuleInstaller"; }
    Core::ModuleType Module() const override { return Core::ModuleType::PrivacyPolicy; }
    double TimeLimit() const override { return 0; }  // it waits for the player
    Routine Initialize() override {
        auto service = Locator().Resolve<IPrivacyPolicyService>();
        if (service) co_await service->InitializeGDPR();
        // Reached without a service too, so a missing one doesn't leave the module uninitialized.
        SetInitialized(true);
    }

protected:
    void InstallModule() override {
        Locator().Bind<IPrivacyPolicyService>().AsSingleton<PrivacyPolicyService>();
    }
};

}  // namespace

void ConfigureConsentManager() {
    // Kept apart from the module's installer: the code above also copes with having no consent
    // manager, and then shows the privacy window alone.
    Velloran::ServiceLocator().Bind<Core::IConsentManager>().AsSingleton<AdMobConsentManager>();
}
void ConfigurePrivacyPolicyModule() {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<PrivacyPolicyModuleInstaller>());
}

}  // namespace VelloranSDK::Module::PrivacyPolicy
