// The switches that the whole SDK starts with: the asset sdk/VelloranSDKSettings.
#pragma once
#include "engine/content/Content.h"
#include "sdk/core/Bindable.h"

namespace eng {
class Sprite;
}

namespace VelloranSDK::Module::Core {

enum class LogLevel { Info = 0, Warning = 1, Error = 2, None = 255 };
ENUM(LogLevel, Info, Warning, Error, None)

struct CoreSettings {
    BINDABLE(CoreSettings)
public:
    bool IsAnalyticsEnabled = true;
    bool IsAdvertisingEnabled = true;
    bool UseInAppWebPresenter = true;
    bool IsDebugEnabled = false;

    void SetDebugEnabled(bool);
    static eng::Event<bool>& OnDebugAvailabilityStatusChanged();
};
RECORD(CoreSettings, IsAnalyticsEnabled, IsAdvertisingEnabled, UseInAppWebPresenter, IsDebugEnabled)

struct LoggingSettings {
    BINDABLE(LoggingSettings)
public:
    LogLevel EditorLogLevel = LogLevel::Info;
    LogLevel DebugBuildLogLevel = LogLevel::Info;
    LogLevel ReleaseBuildLogLevel = LogLevel::Warning;
    bool IsIosDebugBuildLogsInConsoleEnabled = true;

    LogLevel EnvironmentLogLevel() const { return ReleaseBuildLogLevel; }
    // The level that was chosen on this machine; it is kept in the preferences.
    std::optional<LogLevel> OverridenLogLevel() const;
    void SetOverridenLogLevel(std::optional<LogLevel>);
    LogLevel CurrentLogLevel() const { return OverridenLogLevel().value_or(EnvironmentLogLevel()); }
    bool IsExternalSdkInfoLogEnabled() const { return CurrentLogLevel() == LogLevel::Info; }
};
RECORD(LoggingSettings, EditorLogLevel, DebugBuildLogLevel, ReleaseBuildLogLevel,
       IsIosDebugBuildLogsInConsoleEnabled)

enum class RemoteConfigServiceType { Firebase, GameAnalytics };
ENUM(RemoteConfigServiceType, Firebase, GameAnalytics)

struct RemoteConfigSettings {
    RemoteConfigServiceType PreferredRemoteConfigService = RemoteConfigServiceType::Firebase;
};
RECORD(RemoteConfigSettings, PreferredRemoteConfigService)

class Settings : public eng::Asset {
    ASSET(Settings, eng::Asset)
    BINDABLE(Settings)
public:
    Core::CoreSettings CoreSettings;
    Core::LoggingSettings LoggingSettings;
    Core::RemoteConfigSettings RemoteConfigSettings;
    eng::Ref<eng::Sprite> AppIconTexture;  // the application's own picture, for the SDK's windows

    static Settings& Instance();  // without the asset: the defaults, and one error in the log
};

}  // namespace VelloranSDK::Module::Core
