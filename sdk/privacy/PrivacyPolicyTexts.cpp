/*
 * Supplies the wording of the privacy notice. A new object starts with the SDK's English texts,
 * which FillTexts can replace as a whole. SetPrivacyPolicyTexts then binds a copy in the service
 * locator, where the notice's controller looks it up when it fills its windows.
 */
#include "sdk/privacy/PrivacyPolicyTexts.h"

#include "engine/core/text/Text.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::PrivacyPolicy {

using Core::Velloran;

// The three descriptions are put together from shared paragraphs, so a change to one of these
// changes each text that uses it.
PrivacyPolicyTexts::PrivacyPolicyTexts() {
    const std::string read =
        "Please read our Terms of Use, which sets out the terms of use of this game, and our Privacy Policy, "
        "which explains what information of yours we process, how we process your information, the privacy "
        "rights available to you, and instructions on exercising such privacy rights.";
    // Shared by both TCF descriptions, because in those cases the player goes on to select privacy
    // choices. It begins with a blank line, so it can be appended directly to a paragraph.
    const std::string choose =
        "\n\nTap the \u201cContinue\u201d button to select your privacy choices before you start the game. "
        "You can change your selection later in the Privacy Settings section in the game settings menu."
        "\n\nBy tapping the \u201cContinue\u201d button and setting up your privacy choices, "
        "you confirm that you acknowledge and accept our Terms of Use and Privacy Policy.";
    Header = "Thanks for choosing this game";
    DefaultDescription =
        read +
        "\n\nBy tapping the \u201cContinue\u201d button, you confirm that you acknowledge and accept our "
        "Terms of Use and Privacy Policy.";
    TcfDescription = read + choose;
    // For players who accepted the general terms earlier: it opens with the reason for asking
    // again instead of the usual request to read.
    DefaultToTcfDescription =
        "To be consistent with data protection laws in the EU, we are asking you to take a moment to review "
        "our Terms of Use, which sets out the terms of use of this game, and our Privacy Policy, which "
        "explains what information of yours we process, how we process your information, the privacy rights "
        "available to you, and instructions on exercising such privacy rights." +
        choose;
    PrivacyPolicyLinkText = "Privacy Policy";
    TermsOfUseLinkText = "Terms of Use";
    AcceptButton = "Continue";
}

// Replaces each text, including those passed as blank. The strings are taken by value and moved
// into the fields.
void PrivacyPolicyTexts::FillTexts(std::string header, std::string defaultDescription,
                                   std::string tcfDescription, std::string privacyPolicyLinkText,
                                   std::string termsOfUseLinkText, std::string acceptButton,
                                   std::string defaultToTcfDescription) {
    // A blank text is logged under its argument's name but still stored, so the window shows it
    // blank.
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
    // This text is optional: a blank one isn't logged but replaced by the TCF description. It has
    // to come after the lines above, because it copies the field they have just filled, while the
    // parameter has been moved from.
    DefaultToTcfDescription =
        IsBlank(defaultToTcfDescription) ? TcfDescription : std::move(defaultToTcfDescription);
}
// Binds a copy, so changing the caller's object afterwards has no effect on the notice.
void SetPrivacyPolicyTexts(const PrivacyPolicyTexts& texts) {
    Velloran::ServiceLocator().Bind<PrivacyPolicyTexts>().FromInstance(
        std::make_shared<PrivacyPolicyTexts>(texts));
}

}  // namespace VelloranSDK::Module::PrivacyPolicy
