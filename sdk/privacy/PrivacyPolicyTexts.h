// The texts of the privacy notice's window. Blank texts are logged and shown as they are.
#pragma once
#include <string>

#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::PrivacyPolicy {

struct PrivacyPolicyTexts {
    BINDABLE(PrivacyPolicyTexts)
public:
    PrivacyPolicyTexts();  // the SDK's own
    std::string Header, DefaultDescription, TcfDescription, DefaultToTcfDescription, PrivacyPolicyLinkText,
        TermsOfUseLinkText, AcceptButton;
    void FillTexts(std::string header, std::string defaultDescription, std::string tcfDescription,
                   std::string privacyPolicyLinkText, std::string termsOfUseLinkText,
                   std::string acceptButton, std::string defaultToTcfDescription);
};

// Replaces the texts by the game's own, for windows that are created afterwards.
void SetPrivacyPolicyTexts(const PrivacyPolicyTexts&);

}  // namespace VelloranSDK::Module::PrivacyPolicy
