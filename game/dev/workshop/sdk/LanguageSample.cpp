/*
 * Adds the texts of a content file to the localization manager when created, then steps through a
 * fixed ring of languages with Next.
 */
#include "game/dev/workshop/sdk/LanguageSample.h"

#include "sdk/core/Velloran.h"
#include "sdk/core/localization/LocalizationManager.h"

using namespace VelloranSDK::Module::Core;

DESCRIBE(LanguageSample) {
    FIELDS(Translations);
    METHODS(Next);
}

static std::shared_ptr<ILocalizationManager> Manager() {
    return Velloran::ServiceLocator().Resolve<ILocalizationManager>();
}

void LanguageSample::OnCreated() {
    auto text = Content::ReadFile(Translations);
    if (!text) return LogError("{0}: there is no file {1}", this, Translations);
    // Texts that cannot be parsed add nothing, and Next still works.
    if (auto model = LocalizationJsonParser::Parse(*text)) Manager()->AddTranslations(*model);
}

void LanguageSample::Next() {
    static constexpr SystemLanguage kLanguages[] = {SystemLanguage::English, SystemLanguage::German,
                                                    SystemLanguage::French,  SystemLanguage::Spanish,
                                                    SystemLanguage::Russian, SystemLanguage::Turkish};
    // The index starts at 0 and moves before it is used, so the first tap gives German; after
    // Turkish, 5 + 1 wraps to 0, English.
    _language = (_language + 1) % int(std::size(kLanguages));
    Manager()->SetLanguage(kLanguages[_language]);
}
