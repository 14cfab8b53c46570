// Opens the privacy policy and the terms of use, for buttons.
#pragma once

class PrivacyPolicyCaller : public Component {
    COMPONENT(PrivacyPolicyCaller, Component)
public:
    void OpenPrivatePolicy();
    void OpenTermsOfUse();
};
