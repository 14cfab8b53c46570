/*
 * Keeps texts by key and language and looks them up in the player's language, or else in the
 * default one. Translations come in singly, as a map for one key, or as a parsed file, whose
 * language codes FromCode turns into SystemLanguage values. The constructor takes the language
 * from the device, and SetLanguage tells listeners of later changes. Texts should be added before
 * they are asked for, since Translate does not wait for them.
 */
#include "sdk/core/localization/LocalizationManager.h"

#include "engine/content/Json.h"
#include "engine/core/text/Text.h"
#include "platform/device/Device.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

static constexpr std::pair<std::string_view, SystemLanguage> kCodes[] = {
    {"en", SystemLanguage::English},
    {"ru", SystemLanguage::Russian},
    {"de", SystemLanguage::German},
    {"fr", SystemLanguage::French},
    {"es", SystemLanguage::Spanish},
    {"it", SystemLanguage::Italian},
    {"pt", SystemLanguage::Portuguese},
    {"ja", SystemLanguage::Japanese},
    {"ko", SystemLanguage::Korean},
    {"zh_HANS", SystemLanguage::ChineseSimplified},
    {"zh_HANT", SystemLanguage::ChineseTraditional},
    {"tr", SystemLanguage::Turkish},
    {"th", SystemLanguage::Thai},
    {"vi", SystemLanguage::Vietnamese},
    {"in", SystemLanguage::Indonesian},
    {"hi", SystemLanguage::Hindi},
};

// The match is exact, including case: "zh_HANS" is found, "zh_hans" gives Unknown.
static SystemLanguage FromCode(std::string_view code) {
    for (auto& [known, language] : kCodes)
        if (known == code) return language;
    Velloran::Logger().LogInfo("Not supported language: {0}", code);
    return SystemLanguage::Unknown;
}

std::optional<LocalizationModel> LocalizationJsonParser::Parse(const std::string& json) {
    auto model = FromJson<LocalizationModel>(json);
    // The empty result is passed on, so the caller must check it before adding translations.
    if (!model) Velloran::Logger().LogError("Failed to parse JSON: not a translations file");
    return model;
}

// The machine's codes for two languages differ from those in translation files.
static SystemLanguage OfMachine() {
    const std::string& code = platform::Device::Get().Language;
    if (code == "zh") return SystemLanguage::ChineseSimplified;
    if (code == "id") return SystemLanguage::Indonesian;
    return FromCode(code);
}

LocalizationManager::LocalizationManager() {
    // A device language missing from kCodes makes the current language Unknown, and Translate then
    // falls back to the default. No listener can have been added yet.
    SetLanguage(OfMachine());
}

void LocalizationManager::SetLanguage(SystemLanguage language) {
    // Choosing the same language again raises no event, which spares listeners a needless refresh.
    if (language == _currentLanguage) return;
    _currentLanguage = language;
    OnLanguageChanged.Raise(language);
}

void LocalizationManager::AddTranslation(const std::string& key, SystemLanguage language,
                                         const std::string& text) {
    // Checked before _texts[key], which would create an empty entry and make the key look known.
    if (language == SystemLanguage::Unknown || IsBlank(key) || IsBlank(text)) return;
    _texts[key].emplace(language, text);
}

void LocalizationManager::AddTranslations(const std::string& key,
                                          const std::map<SystemLanguage, std::string>& texts) {
    if (IsBlank(key)) return;
    auto known = _texts.find(key);
    if (known == _texts.end()) return void(_texts[key] = texts);
    // Merges into the known key: if it has English and the map brings English and German, German
    // is added and the old English text stays.
    for (auto& [language, text] : texts)
        if (!known->second.emplace(language, text).second)
            Velloran::Logger().LogWarning("Text ({0}) already presented in {1}. Skipped", key,
                                          NameOf(language));
}

void LocalizationManager::AddTranslations(const LocalizationModel& model) {
    for (const EntryModel& entry : model.Entries) {
        if (IsBlank(entry.Key)) continue;
        size_t count =
            std::min(entry.Texts.size(), model.Languages.size());  // any further texts have no language
        // Text i belongs to language i. With three languages and two texts, the third language
        // gets nothing for this key. A code that FromCode does not know yields Unknown, which
        // AddTranslation drops.
        for (size_t i = 0; i < count; ++i)
            if (!IsBlank(entry.Texts[i]))
                AddTranslation(entry.Key, FromCode(model.Languages[i]), entry.Texts[i]);
    }
}

const std::string* LocalizationManager::Find(const std::string& key, const TextTranslations& texts,
                                             SystemLanguage language) {
    auto found = texts.find(language);
    // Points into the map, which avoids a copy and lets null mean that the text is missing.
    if (found != texts.end()) return &found->second;
    Velloran::Logger().LogWarning("Text with key:{0} in not presented in {1}", key, NameOf(language));
    return nullptr;
}

// A blank key gives an empty string silently, an unknown key also logs an error.
std::string LocalizationManager::Translate(const std::string& key, SystemLanguage language) {
    if (IsBlank(key)) return "";
    auto known = _texts.find(key);
    if (known == _texts.end()) {
        Velloran::Logger().LogError("Key " + key + " is not presented.");
        return "";
    }
    const std::string* text = Find(key, known->second, language);
    // A German request for a key with just English text logs a warning and returns the English
    // one. The default language is not searched twice.
    if (!text && language != DefaultLanguage) {
        Velloran::Logger().LogInfo("Trying to get text ({0}) in default language: {1}", key,
                                   NameOf(DefaultLanguage));
        text = Find(key, known->second, DefaultLanguage);
    }
    return text ? *text : "";
}

}  // namespace VelloranSDK::Module::Core
