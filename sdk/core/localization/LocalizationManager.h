// The SDK's own texts in the player's language.
#pragma once
#include <map>

#include "engine/core/describe/Describe.h"
#include "engine/core/events/Event.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

// A new language also needs its code in kCodes, or translation files cannot supply it.
enum class SystemLanguage {
    // Stands for a code that was not recognised; AddTranslation refuses it.
    Unknown,
    English,
    Russian,
    German,
    French,
    Spanish,
    Italian,
    Portuguese,
    Japanese,
    Korean,
    ChineseSimplified,
    ChineseTraditional,
    Turkish,
    Thai,
    Vietnamese,
    Indonesian,
    Hindi
};
// Repeats the enumerators above, so the two lists must be changed together.
ENUM(SystemLanguage, Unknown, English, Russian, German, French, Spanish, Italian, Portuguese, Japanese,
     Korean, ChineseSimplified, ChineseTraditional, Turkish, Thai, Vietnamese, Indonesian, Hindi)

// A translations file: the texts of each entry are in the order of the languages.
struct EntryModel {
    std::string Key;
    std::vector<std::string> Texts;
};
RECORD(EntryModel, Key, Texts)
struct LocalizationModel {
    // The position in this list decides which language a text in EntryModel::Texts belongs to.
    std::vector<std::string> Languages;  // codes: "en", "zh_HANS"
    std::vector<EntryModel> Entries;
};
RECORD(LocalizationModel, Languages, Entries)

struct LocalizationJsonParser {
    // Gives an empty optional and logs an error if the text cannot be read as a LocalizationModel.
    static std::optional<LocalizationModel> Parse(const std::string& json);
};

// Users such as TextLocalizer resolve this interface, not the class that implements it.
class ILocalizationManager {
    BINDABLE(ILocalizationManager)
public:
    // Both the fallback in Translate and the current language until another is set.
    static constexpr SystemLanguage DefaultLanguage = SystemLanguage::English;
    virtual ~ILocalizationManager() = default;
    // Raised after the new language is stored, so a listener that calls Translate gets the new
    // text.
    eng::Event<SystemLanguage> OnLanguageChanged;

    virtual void SetLanguage(SystemLanguage) = 0;
    // Existing translations are kept.
    virtual void AddTranslation(const std::string& key, SystemLanguage, const std::string& text) = 0;
    // For a known key, languages it already has keep their text, and a warning is logged.
    virtual void AddTranslations(const std::string& key, const std::map<SystemLanguage, std::string>&) = 0;
    virtual void AddTranslations(const LocalizationModel&) = 0;
    virtual std::string Translate(const std::string& key) = 0;
    virtual std::string Translate(const std::string& key,
                                  SystemLanguage) = 0;  // or else in the default language
};

class LocalizationManager final : public ILocalizationManager {
    BINDABLE(LocalizationManager, ILocalizationManager)
public:
    LocalizationManager();
    void SetLanguage(SystemLanguage) override;
    void AddTranslation(const std::string& key, SystemLanguage, const std::string& text) override;
    void AddTranslations(const std::string& key, const std::map<SystemLanguage, std::string>&) override;
    void AddTranslations(const LocalizationModel&) override;
    std::string Translate(const std::string& key) override { return Translate(key, _currentLanguage); }
    std::string Translate(const std::string& key, SystemLanguage) override;

private:
    using TextTranslations = std::map<SystemLanguage, std::string>;
    // The pointer refers to a text inside the given map, so it must not outlive that entry. Null
    // means there is no text in this language.
    static const std::string* Find(const std::string& key, const TextTranslations&, SystemLanguage);
    // Texts by key, then by language.
    std::map<std::string, TextTranslations> _texts;
    SystemLanguage _currentLanguage = DefaultLanguage;
};

}  // namespace VelloranSDK::Module::Core
