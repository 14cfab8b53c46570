// What a module or the game needs to have pages in the debug panel. The debug module itself is unused: its
// installer is in no locator, and only VLSDKDebug::Instance creates the panel.
#pragma once
#include "engine/storage/Preferences.h"
#include "sdk/core/ServiceInstaller.h"
#include "sdk/debug/VLSDKDebug.h"

namespace VelloranSDK::Module::Debug {

struct VelloranDebug {
    static constexpr bool IsDebug = false;
};

struct DebugConfiguration {
    static void Configure() {}
};

class DebugInstaller final : public Core::AbstractServiceInstaller {
public:
    Core::InstallerPriority Priority() const override { return Core::InstallerPriority::Debug; }
    const char* Name() const override { return "DebugInstaller"; }

protected:
    void Install() override {}
    void InitializeAllDebugRegistrars() {}
};

// The base class for everything that fills pages.
class DebugRegistrarBase {
public:
    virtual ~DebugRegistrarBase() = default;

protected:
    Check IsActive = [] { return true; };
    Check IsUpdateNeeded = [] { return false; };
    static VLSDKDebug& Debug() { return VLSDKDebug::Instance(); }
};

// The user's choices for the panel's look.
struct DebugSettings {
    static bool IsFold() { return eng::Preferences::GetInt("DebugFolding") > 0; }
    static void SetIsFold(bool value) { eng::Preferences::SetInt("DebugFolding", value); }
    static int FontSize() { return eng::Preferences::GetInt("DebugFontSize", 30); }
    static void SetFontSize(int value) { eng::Preferences::SetInt("DebugFontSize", value); }
    static bool IsDebugModules() { return eng::Preferences::GetInt("DebugModules") > 0; }
    static void SetIsDebugModules(bool value) { eng::Preferences::SetInt("DebugModules", value); }
};

}  // namespace VelloranSDK::Module::Debug
