// What the SDK's modules ask of the privacy module.
#pragma once
#include "engine/core/Event.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

// One showing of the consent form.
struct ICmpInfo {
    int Num = 0;                                // of the form, from 1
    std::string TcfString, AdditionalConsents;  // may be empty
    float Time = 0;                             // seconds that the form was up
};

class IConsentManager {
    BINDABLE(IConsentManager)
public:
    virtual ~IConsentManager() = default;
    eng::Event<> OnConsentFormShowed, OnConsentFormClosed;
    virtual bool IsUserConsentMutable() const = 0;  // the player was, or has to be, asked
};

// Whether the player lets others follow him. Not bound on machines that don't ask.
class IAttService {
    BINDABLE(IAttService)
public:
    virtual ~IAttService() = default;
    virtual bool IsTrackingEnabled() const = 0;
};

}  // namespace VelloranSDK::Module::Core
