/*
 * Runs the privacy notice: it picks the upright or the wide window by the width of the safe area
 * and passes the player's taps on to the privacy policy service. On creation it resolves its
 * services, scales the canvas, listens for screen changes and fills both windows, leaving them
 * inactive. The start, and each later turn or resize, goes through UpdateView, which places the
 * safe area and hands the fitting window to Show. Show remembers the current window, so that
 * button handlers move along when the layout changes.
 */
#include "sdk/privacy/PrivacyPolicyController.h"

#include "engine/ui/Ui.h"
#include "engine/ui/controls/Button.h"
#include "platform/device/Device.h"
#include "sdk/core/device/ScreenUtility.h"

namespace VelloranSDK::Module::PrivacyPolicy {

using Core::Velloran;

DESCRIBE(PrivacyPolicyController) {
    FIELDS(SafeAreaRect, CanvasScaler, LandscapeStartWidth, PortraitWindow, LandscapeWindow);
    METHODS(AcceptPrivatePolicy, OpenPrivatePolicyLink, OnOpenTermsOfUseButton);
}

void PrivacyPolicyController::OnCreated() {
    Core::ServiceLocator& locator = Velloran::ServiceLocator();
    _service = locator.Resolve<IPrivacyPolicyService>();
    _screen = locator.Resolve<Core::IScreenOrientationService>();
    if (!_service || !_screen) return;  // opened without the SDK, as when content is checked
    SetScale();
    _screen->OnOrientationChanged.Add(this, &PrivacyPolicyController::OnTurned);
    _screen->OnScreenSizeChanged.Add(this, &PrivacyPolicyController::OnResized);
    // Both layouts are filled up front, so a later turn only has to switch windows. A layout that
    // isn't assigned is skipped.
    for (auto& view : {PortraitWindow, LandscapeWindow})
        if (view) SetTexts(*view);
}
void PrivacyPolicyController::SetScale() {
    if (!CanvasScaler) return;
    CanvasScaler->Mode = eng::CanvasScaler::Modes::ConstantFactor;
    CanvasScaler->Factor = _insets->GetScreenScale();
}
Routine PrivacyPolicyController::FollowScreen() {
    SetScale();
    co_await NextFrame{};  // by then the canvas has its new size
    UpdateView();
}
void PrivacyPolicyController::OnFrame() {
    // The service is tested first because accepting dereferences it, and it is null when the
    // notice was opened without the SDK.
    if (_service && !platform::Device::Get().IsAttended) AcceptPrivatePolicy();  // an unattended run
}

void PrivacyPolicyController::SetTexts(PrivacyWindowView& view) {
    auto bound = _texts.Get();
    PrivacyPolicyTexts texts = bound ? *bound : PrivacyPolicyTexts();
    view.HeaderText->Text = texts.Header;
    // Three cases: no TCF consent needed gives the default text; needed after the general terms
    // were already accepted gives the text for returning players; needed with nothing accepted yet
    // gives the full TCF text.
    view.DescriptionText->Text = !_service->IsTcfGdprNeeded() ? texts.DefaultDescription
                                 : _service->IsGdprAccepted() ? texts.DefaultToTcfDescription
                                                              : texts.TcfDescription;
    view.PrivacyLinkText->Text = texts.PrivacyPolicyLinkText;
    view.TermsLinkText->Text = texts.TermsOfUseLinkText;
    view.AcceptButtonText->Text = texts.AcceptButton;
    if (auto icon = Velloran::Settings().AppIconTexture; icon && view.IconSource) {
        view.IconSource->Sprite = icon;
        view.IconSource->Colour = {};
    }
    view.Obj().SetActive(false);
}

void PrivacyPolicyController::UpdateView() {
    // The screen's size is a divisor below, so nothing is laid out until both sides are positive.
    if (!SafeAreaRect || Ui::Screen.x <= 0 || Ui::Screen.y <= 0) return;
    Core::Insets insets = _insets->GetScreenInsets();
    // Insets become fractions of the screen: on a width of 1000, a left inset of 50 and a right
    // one of 30 give anchors from 0.05 to 0.97.
    SafeAreaRect->AnchorMin = {std::abs(float(insets.Left) / Ui::Screen.x),
                               std::abs(float(insets.Bottom) / Ui::Screen.y)};
    SafeAreaRect->AnchorMax = {1 - std::abs(float(insets.Right) / Ui::Screen.x),
                               1 - std::abs(float(insets.Top) / Ui::Screen.y)};
    SafeAreaRect->SizeOffset = {};
    // Measured after the anchors and offset are set, since they determine this width. With the
    // default limit, 480 is upright and 481 is wide.
    bool isUpright = SafeAreaRect->Size().x < float(LandscapeStartWidth);
    if (auto view = isUpright ? PortraitWindow : LandscapeWindow) Show(*view);
}

void PrivacyPolicyController::Show(PrivacyWindowView& view) {
    // The window is already up with its handlers attached, so only its size can have changed.
    if (_current.Get() == &view) return view.UpdateViewSize();
    auto listen = [this](PrivacyWindowView& window, bool on) {
        auto set = [&](Ref<Button>& button, void (PrivacyPolicyController::*handler)()) {
            if (!button) return;
            // Removing this object's handlers before adding one keeps a tap from being handled
            // twice.
            button->Click.RemoveAll(this);
            if (on) button->Click.Add(this, handler);
        };
        set(window.AcceptButton, &PrivacyPolicyController::AcceptPrivatePolicy);
        set(window.PrivacyLinkButton, &PrivacyPolicyController::OpenPrivatePolicyLink);
        set(window.TermsLinkButton, &PrivacyPolicyController::OnOpenTermsOfUseButton);
    };
    if (_current) {
        listen(*_current, false);
        _current->Obj().SetActive(false);
    }
    _current = &view;
    view.Obj().SetActive(true);
    view.UpdateViewSize();
    listen(view, true);
}

void PrivacyPolicyController::AcceptPrivatePolicy() {
    _service->AcceptPrivacyPolicy();
    // Asked after the general acceptance has been stored, so one tap covers both consents when
    // both are due.
    if (_service->IsTcfGdprNeeded()) _service->AcceptTcfPrivacyPolicy();
}
void PrivacyPolicyController::OpenPrivatePolicyLink() {
    _service->OpenPrivacyPolicyLink();
}
void PrivacyPolicyController::OnOpenTermsOfUseButton() {
    _service->OpenTermsOfUseLink();
}

}  // namespace VelloranSDK::Module::PrivacyPolicy
