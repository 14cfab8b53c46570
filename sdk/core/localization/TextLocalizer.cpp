/*
 * Puts the translation of TextKey on the label when enabled and again when the language changes.
 */
#include "sdk/core/localization/TextLocalizer.h"

#include "engine/core/text/Text.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(TextLocalizer) {
    FIELDS(TextKey);
}

void TextLocalizer::OnEnabled() {
    // Comes first because it resolves the manager needed below, and catches up with a change made
    // while disabled.
    Refresh();
    if (_manager) _manager->OnLanguageChanged.Add(this, &TextLocalizer::OnLanguageChanged);
}
void TextLocalizer::OnDisabled() {
    if (_manager) _manager->OnLanguageChanged.Remove(this, &TextLocalizer::OnLanguageChanged);
}

void TextLocalizer::Refresh() {
    if (!_manager) _manager = Velloran::ServiceLocator().Resolve<ILocalizationManager>();
    if (!_manager || !_label) return;
    std::string text = _manager->Translate(TextKey);
    // A missing translation leaves the label's present text in place.
    if (!IsBlank(text)) _label->Text = text;
}

}  // namespace VelloranSDK::Module::Core
