// The window of the notice that the player accepts before the first start.
#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"

namespace VelloranSDK::Module::PrivacyPolicy {

class PrivacyWindowView final : public eng::Component {
    COMPONENT(PrivacyWindowView, eng::Component)
public:
    int MaxWidth = 0, MaxHeight = 0;  // of the popup, canvas units; 0: no limit
    float WidthRelativeToScreen = 1, HeightRelativeToScreen = 1;
    eng::Ref<eng::UiRect> PopupRect;
    eng::Ref<eng::Button> AcceptButton, PrivacyLinkButton, TermsLinkButton;
    eng::Ref<eng::Label> HeaderText, DescriptionText, PrivacyLinkText, TermsLinkText, AcceptButtonText;
    eng::Ref<eng::Image> IconSource;  // shows the template's own picture unless the application has one

    void UpdateViewSize();
};

}  // namespace VelloranSDK::Module::PrivacyPolicy
