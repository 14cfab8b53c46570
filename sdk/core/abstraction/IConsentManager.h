// What the SDK's modules ask of the privacy module.
#pragma once
#include "engine/core/events/Event.h"
#include "engine/core/time/Routine.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

// Where consent forms leave the player's answer on the machine.
struct Privacy {
    static constexpr const char *TcfStringCacheKey = "IABTCF_TCString",
                                *TcfAdditionalConsentsCacheKey = "IABTCF_AddtlConsent",
                                *TcfGdprZoneCacheKey = "IABTCF_gdprApplies";
};

// One showing of the consent form.
struct ICmpInfo {
    int Num = 0;                                // number of the form, from 1
    std::string TcfString, AdditionalConsents;  // may be empty
    float Time = 0;                             // seconds that the form was up
};

class IConsentManager : public eng::Object {
    BINDABLE(IConsentManager)
public:
    eng::Event<> OnConsentStatusUpdate;  // the answers of the three functions below may have changed
    eng::Event<> OnConsentFormShowed, OnConsentFormClosed;

    virtual std::string PluginVersion() const = 0;
    virtual bool IsUserConsentRequired() const = 0;  // the player still has to be asked
    virtual bool IsUserConsentMutable() const = 0;   // the player was asked, or has to be
    virtual bool IsUserConsentNotRequired()
        const = 0;  // the player needn't be asked; false while that is unknown
    virtual bool IsConsentFormAvailable() const = 0;

    // co_await these; each ends when its question is answered.
    virtual eng::Routine Initialize() = 0;
    virtual eng::Routine LoadConsentForm() = 0;
    virtual eng::Routine
    ShowInitialConsentForm() = 0;                 // only where consent is required and was not given yet
    virtual void TryShowUpdateConsentForm() = 0;  // from the options; one at a time
    virtual void ResetConsentStatus() = 0;
};

}  // namespace VelloranSDK::Module::Core
