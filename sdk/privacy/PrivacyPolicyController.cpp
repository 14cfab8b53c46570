#include "sdk/privacy/PrivacyPolicyController.h"

#include <climits>

#include "engine/core/text/Text.h"
#include "engine/ui/Ui.h"
#include "platform/Device.h"
#include "sdk/core/device/DeviceUtilities.h"

namespace VelloranSDK::Module::PrivacyPolicy {

using Core::Velloran;

// ---- Texts
PrivacyPolicyTexts::PrivacyPolicyTexts() {
    const std::string read =
        "Please read our Terms of Use, which sets out the terms of use of this game, and our Privacy Policy, "
        "which "
        "explains what information of yours we process, how we process your information, the privacy rights "
        "available to "
        "you, and instructions on exercising such privacy rights.";
    const std::string choose =
        "\n\nTap the \u201cContinue\u201d button to select your privacy choices before you start the game. "
        "You can change "
        "your selection later in the Privacy Settings section in the game settings menu.\n\nBy tapping the "
        "\u201cContinue\u201d button and setting up your privacy choices, you confirm that you acknowledge "
        "and accept our "
        "Terms of Use and Privacy Policy.";
    Header = "Thanks for choosing this game";
    DefaultDescription =
        read +
        "\n\nBy tapping the \u201cContinue\u201d button, you confirm that you acknowledge and accept our "
        "Terms of Use and Privacy Policy.";
    TcfDescription = read + choose;
    DefaultToTcfDescription =
        "To be consistent with data protection laws in the EU, we are asking you to take a moment to review "
        "our Terms of "
        "Use, which sets out the terms of use of this game, and our Privacy Policy, which explains what "
        "information of "
        "yours we process, how we process your information, the privacy rights available to you, and "
        "instructions on "
        "exercising such privacy rights." +
        choose;
    PrivacyPolicyLinkText = "Privacy Policy";
    TermsOfUseLinkText = "Terms of Use";
    AcceptButton = "Continue";
}

void PrivacyPolicyTexts::FillTexts(std::string header, std::string defaultDescription,
                                   std::string tcfDescription, std::string privacyPolicyLinkText,
                                   std::string termsOfUseLinkText, std::string acceptButton,
                                   std::string defaultToTcfDescription) {
    auto take = [&](std::string& to, std::string& from, const char* name) {
        if (IsBlank(from)) Velloran::Logger().LogError(std::string("Invalid text! Argument: ") + name);
        to = std::move(from);
    };
    take(Header, header, "header");
    take(DefaultDescription, defaultDescription, "defaultDescription");
    take(TcfDescription, tcfDescription, "tcfDescription");
    take(PrivacyPolicyLinkText, privacyPolicyLinkText, "privacyPolicyLinkText");
    take(TermsOfUseLinkText, termsOfUseLinkText, "termsOfUseLinkText");
    take(AcceptButton, acceptButton, "acceptButton");
    DefaultToTcfDescription =
        IsBlank(defaultToTcfDescription) ? TcfDescription : std::move(defaultToTcfDescription);
}
void SetPrivacyPolicyTexts(const PrivacyPolicyTexts& texts) {
    Velloran::ServiceLocator().Bind<PrivacyPolicyTexts>().FromInstance(
        std::make_shared<PrivacyPolicyTexts>(texts));
}

// ---- One layout
DESCRIBE(PrivacyWindowView) {
    FIELDS(MaxWidth, MaxHeight, WidthRelativeToScreen, HeightRelativeToScreen, PopupRect, AcceptButton,
           PrivacyLinkButton, TermsLinkButton, HeaderText, DescriptionText, PrivacyLinkText, TermsLinkText,
           AcceptButtonText, IconSource);
}
void PrivacyWindowView::UpdateViewSize() {
    auto rect = Obj().GetComponent<UiRect>();
    if (!rect || !PopupRect) return;
    Vec2 size = rect->Size();
    PopupRect->SizeOffset = {
        float(int(std::min(size.x * WidthRelativeToScreen, float(MaxWidth > 0 ? MaxWidth : INT_MAX)))),
        float(int(std::min(size.y * HeightRelativeToScreen, float(MaxHeight > 0 ? MaxHeight : INT_MAX))))};
}

// ---- The window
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
    co_await NextFrame{};  // then the canvas has its new size
    UpdateView();
}
void PrivacyPolicyController::OnDestroyed() {
    if (!_screen) return;
    _screen->OnOrientationChanged.Remove(this, &PrivacyPolicyController::OnTurned);
    _screen->OnScreenSizeChanged.Remove(this, &PrivacyPolicyController::OnResized);
}
void PrivacyPolicyController::OnFrame() {
    if (_service && !platform::Device::Get().IsAttended) AcceptPrivatePolicy();  // a run that no person sees
}

void PrivacyPolicyController::SetTexts(PrivacyWindowView& view) {
    auto bound = _texts.Get();
    PrivacyPolicyTexts texts = bound ? *bound : PrivacyPolicyTexts();
    view.HeaderText->Text = texts.Header;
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
    if (!SafeAreaRect || Ui::Screen.x <= 0 || Ui::Screen.y <= 0) return;
    Core::Insets insets = _insets->GetScreenInsets();
    SafeAreaRect->AnchorMin = {std::abs(float(insets.Left) / Ui::Screen.x),
                               std::abs(float(insets.Bottom) / Ui::Screen.y)};
    SafeAreaRect->AnchorMax = {1 - std::abs(float(insets.Right) / Ui::Screen.x),
                               1 - std::abs(float(insets.Top) / Ui::Screen.y)};
    SafeAreaRect->SizeOffset = {};
    bool isUpright = SafeAreaRect->Size().x < float(LandscapeStartWidth);
    if (auto view = isUpright ? PortraitWindow : LandscapeWindow) Show(*view);
}

void PrivacyPolicyController::Show(PrivacyWindowView& view) {
    if (_current.Get() == &view) return view.UpdateViewSize();
    auto listen = [this](PrivacyWindowView& window, bool on) {
        auto set = [&](Ref<Button>& button, void (PrivacyPolicyController::*handler)()) {
            if (!button) return;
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
    if (_service->IsTcfGdprNeeded()) _service->AcceptTcfPrivacyPolicy();
}
void PrivacyPolicyController::OpenPrivatePolicyLink() {
    _service->OpenPrivacyPolicyLink();
}
void PrivacyPolicyController::OnOpenTermsOfUseButton() {
    _service->OpenTermsOfUseLink();
}

}  // namespace VelloranSDK::Module::PrivacyPolicy
