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
    int Num = 0;                                // of the form, from 1
    std::string TcfString, AdditionalConsents;  // may be empty
    float Time = 0;                             // seconds that the form was up
};

class IConsentManager : public eng::Object {
    BINDABLE(IConsentManager)
public:
    eng::Event<> OnConsentStatusUpdate;  // what the three questions below answer may have changed
    eng::Event<> OnConsentFormShowed, OnConsentFormClosed;

    virtual std::string PluginVersion() const = 0;
    virtual bool IsUserConsentRequired() const = 0;  // he has to be asked yet
    virtual bool IsUserConsentMutable() const = 0;   // he was, or has to be
    virtual bool IsUserConsentNotRequired()
        const = 0;  // nobody needs to ask him; false while that isn't known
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
