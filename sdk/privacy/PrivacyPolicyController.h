// The notice that the player accepts before the first start: one layout for upright screens, one for wide
// ones.
#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "sdk/core/Needed.h"
#include "sdk/core/device/ScreenOrientationService.h"
#include "sdk/privacy/PrivacyPolicyService.h"

namespace VelloranSDK::Module::Core {
class ScreenUtility;
}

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

class PrivacyPolicyController final : public eng::Component {
    COMPONENT(PrivacyPolicyController, eng::Component)
    Core::Needed<Core::ScreenUtility> _insets;
    Core::Needed<PrivacyPolicyTexts> _texts;

public:
    eng::Ref<eng::UiRect> SafeAreaRect;
    eng::Ref<eng::CanvasScaler> CanvasScaler;
    int LandscapeStartWidth = 481;  // canvas units of the safe area
    eng::Ref<PrivacyWindowView> PortraitWindow, LandscapeWindow;

    void AcceptPrivatePolicy();
    void OpenPrivatePolicyLink();
    void OnOpenTermsOfUseButton();
    void UpdateView();

    void OnCreated() override;
    void OnStarted() override { UpdateView(); }
    void OnFrame() override;
    void OnDestroyed() override;

private:
    void SetTexts(PrivacyWindowView&);
    void Show(PrivacyWindowView&);
    void OnTurned(Core::ScreenOrientation) { UpdateView(); }
    void OnResized(eng::Vec2) { StartRoutine(FollowScreen()); }
    eng::Routine FollowScreen();
    void SetScale();
    std::shared_ptr<IPrivacyPolicyService> _service;
    std::shared_ptr<Core::IScreenOrientationService> _screen;
    eng::Ref<PrivacyWindowView> _current;
};

}  // namespace VelloranSDK::Module::PrivacyPolicy
