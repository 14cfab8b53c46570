/*
 * Finds the settings asset, or makes one with defaults, and handles the settings that change
 * during a run. A change of the debug switch is announced by an event. A chosen log level is kept
 * in the preferences by name, apart from the asset, and takes precedence over the asset's level.
 */
#include "sdk/core/settings/Settings.h"

#include "engine/core/log/Log.h"
#include "engine/core/text/Text.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/pictures/Sprite.h"

namespace VelloranSDK::Module::Core {

static constexpr const char* kLevelKey = "VelloranSDK.Logging.LogLevel";

DESCRIBE(Settings) {
    FIELDS(CoreSettings, LoggingSettings, RemoteConfigSettings, AppIconTexture);
}

void CoreSettings::SetDebugEnabled(bool enabled) {
    // Setting the same value again raises no event.
    if (enabled == IsDebugEnabled) return;
    IsDebugEnabled = enabled;
    OnDebugAvailabilityStatusChanged().Raise(enabled);
}
Event<bool>& CoreSettings::OnDebugAvailabilityStatusChanged() {
    // One event for all CoreSettings objects, created at first use, so subscribing does not depend
    // on the order in which static objects are built.
    static Event<bool> changed;
    return changed;
}

std::optional<LogLevel> LoggingSettings::OverridenLogLevel() const {
    // Both sides are compared in lower case, so "WARNING" finds Warning. A text that is no level's
    // name counts as no choice.
    std::string stored = ToLower(Preferences::GetText(kLevelKey));
    for (auto& [name, number] : Described<LogLevel>::kItems)
        if (ToLower(name) == stored) return LogLevel(number);
    return std::nullopt;
}
void LoggingSettings::SetOverridenLogLevel(std::optional<LogLevel> level) {
    // Choosing the environment's own level removes the key. If that level is Warning and Warning
    // is chosen, a later change of the asset's level still takes effect.
    if (!level || *level == EnvironmentLogLevel()) Preferences::Delete(kLevelKey);
    else Preferences::SetText(kLevelKey, NameOf(*level));
}

Settings& Settings::Instance() {
    constexpr const char* kPath = "sdk/VelloranSDKSettings";
    if (auto authored = Content::Find<Settings>(kPath)) return *authored;
    LogError("there is no {0}.asset: the SDK starts with its defaults", kPath);
    return Content::Make<Settings>(kPath);
}

}  // namespace VelloranSDK::Module::Core
