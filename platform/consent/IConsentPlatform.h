// The consent-management service: it knows whether a form is required in the player's country, shows it, and
// stores the answer in the shared preferences.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/describe/Describe.h"

namespace platform {

enum class ConsentStatus { Unknown, NotRequired, Required, Obtained };
ENUM(ConsentStatus, Unknown, NotRequired, Required, Obtained)

struct ConsentError {
    int Code = 0;
    std::string Message;
};

class IConsentPlatform {
public:
    using Answer = std::function<void(std::optional<ConsentError>)>;  // no error: all went well
    virtual ~IConsentPlatform() = default;
    static std::shared_ptr<IConsentPlatform> MakeLocal();

    virtual std::string PluginVersion() const = 0;
    virtual ConsentStatus Status() const = 0;
    virtual void Update(bool underAgeOfConsent, Answer) = 0;
    virtual void LoadForm(Answer) = 0;
    virtual bool IsFormAvailable() const = 0;
    virtual void ShowPrivacyOptionsForm(Answer) = 0;  // answers when the form is closed
    virtual void Reset() = 0;
};

}  // namespace platform
