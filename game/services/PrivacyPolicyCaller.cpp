#include "game/services/PrivacyPolicyCaller.h"

#include "sdk/privacy/PrivacyPolicy.h"

using VelloranSDK::Module::PrivacyPolicy::VelloranPrivacyPolicy;

DESCRIBE(PrivacyPolicyCaller) {
    METHODS(OpenPrivatePolicy, OpenTermsOfUse);
}

void PrivacyPolicyCaller::OpenPrivatePolicy() {
    VelloranPrivacyPolicy::ShowPrivacyPolicy();
}
void PrivacyPolicyCaller::OpenTermsOfUse() {
    VelloranPrivacyPolicy::ShowTermsOfUse();
}
