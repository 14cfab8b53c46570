#include "game/services/PrivacyPolicyCaller.h"

#include "sdk/privacy/PrivacyPolicyService.h"

DESCRIBE(PrivacyPolicyCaller) {
    METHODS(OpenPrivatePolicy, OpenTermsOfUse);
}
using VelloranSDK::Module::PrivacyPolicy::VelloranPrivacyPolicy;
void PrivacyPolicyCaller::OpenPrivatePolicy() {
    VelloranPrivacyPolicy::ShowPrivacyPolicy();
}
void PrivacyPolicyCaller::OpenTermsOfUse() {
    VelloranPrivacyPolicy::ShowTermsOfUse();
}
