/*
 * Sizes the notice's popup as a share of its window, up to an optional limit.
 */
#include "sdk/privacy/PrivacyWindowView.h"

#include <climits>

namespace VelloranSDK::Module::PrivacyPolicy {

DESCRIBE(PrivacyWindowView) {
    FIELDS(MaxWidth, MaxHeight, WidthRelativeToScreen, HeightRelativeToScreen, PopupRect, AcceptButton,
           PrivacyLinkButton, TermsLinkButton, HeaderText, DescriptionText, PrivacyLinkText, TermsLinkText,
           AcceptButtonText, IconSource);
    // The controller writes to these labels without a null check. PopupRect and IconSource are
    // tested where they are used, so they aren't listed.
    NEEDS(AcceptButton, PrivacyLinkButton, TermsLinkButton, HeaderText, DescriptionText, PrivacyLinkText,
          TermsLinkText, AcceptButtonText);
}
void PrivacyWindowView::UpdateViewSize() {
    auto rect = Obj().GetComponent<UiRect>();
    if (!rect || !PopupRect) return;
    Vec2 size = rect->Size();
    // Fractions are cut off: a width of 1001 at 0.5 gives 500, or 400 when MaxWidth is 400.
    PopupRect->SizeOffset = {
        float(int(std::min(size.x * WidthRelativeToScreen, float(MaxWidth > 0 ? MaxWidth : INT_MAX)))),
        float(int(std::min(size.y * HeightRelativeToScreen, float(MaxHeight > 0 ? MaxHeight : INT_MAX))))};
}

}  // namespace VelloranSDK::Module::PrivacyPolicy
