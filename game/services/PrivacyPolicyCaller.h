// For buttons: the privacy policy and the terms of use.
#pragma once

class PrivacyPolicyCaller : public Component {
    COMPONENT(PrivacyPolicyCaller, Component)
public:
    void OpenPrivatePolicy();
    void OpenTermsOfUse();
};
