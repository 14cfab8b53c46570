// The notice that the player accepts before the first start: one layout for upright screens, one for wide
// ones.
#pragma once
#include "engine/ui/Canvas.h"
#include "sdk/core/Needed.h"
#include "sdk/core/device/ScreenOrientationService.h"
#include "sdk/privacy/PrivacyPolicy.h"
#include "sdk/privacy/PrivacyPolicyTexts.h"
#include "sdk/privacy/PrivacyWindowView.h"

namespace VelloranSDK::Module::Core {

class ScreenUtility;

}  // namespace VelloranSDK::Module::Core

namespace VelloranSDK::Module::PrivacyPolicy {

class PrivacyPolicyController final : public eng::Component {
    COMPONENT(PrivacyPolicyController, eng::Component)
    Core::Needed<Core::ScreenUtility> _insets;
    // May be unbound; SetTexts then falls back to the SDK's own texts.
    Core::Needed<PrivacyPolicyTexts> _texts;

public:
    eng::Ref<eng::UiRect> SafeAreaRect;
    eng::Ref<eng::CanvasScaler> CanvasScaler;
    int LandscapeStartWidth = 481;  // canvas units of the safe area
    eng::Ref<PrivacyWindowView> PortraitWindow, LandscapeWindow;

    // Needs a resolved service, as do the two link methods below.
    void AcceptPrivatePolicy();
    void OpenPrivatePolicyLink();
    void OnOpenTermsOfUseButton();
    // Can be called repeatedly: it recomputes the safe area, then resizes the current window or
    // switches to the other one.
    void UpdateView();

    void OnCreated() override;
    void OnStarted() override { UpdateView(); }
    void OnFrame() override;

private:
    void SetTexts(PrivacyWindowView&);
    void Show(PrivacyWindowView&);
    void OnTurned(Core::ScreenOrientation) { UpdateView(); }
    // A resize needs a routine because the new scale reaches the canvas a frame later; a turn
    // updates at once.
    void OnResized(eng::Vec2) { StartRoutine(FollowScreen()); }
    eng::Routine FollowScreen();
    void SetScale();
    // Null when the notice was opened without the SDK; OnCreated then returns before it subscribes
    // or fills in texts.
    std::shared_ptr<IPrivacyPolicyService> _service;
    std::shared_ptr<Core::IScreenOrientationService> _screen;
    // The window that is active and holds the button handlers. Empty until Show runs for the first
    // time.
    eng::Ref<PrivacyWindowView> _current;
};

}  // namespace VelloranSDK::Module::PrivacyPolicy
