/*
 * Registers sample controls and information rows once, at the start. The panel gets functions
 * along with the labels: some report a state when asked, others write the user's input to the log.
 * The last loop adds a row for each known package.
 */
#include "game/dev/workshop/sdk/DebugPanelSamples.h"

#include "engine/program/App.h"
#include "sdk/debug/PackageData.h"

using namespace VelloranSDK::Module::Debug;

DESCRIBE(DebugPanelSamples) {}

void DebugPanelSamples::OnStarted() {
    VLSDKDebug& panel = Debug();
    auto always = [] { return true; };
    // Makes a callback that remembers its label. Its parameter is auto, so the same helper serves
    // numbers, switches and texts. Only the pointer is kept, so the label has to be a literal or
    // live as long as the control.
    auto log = [](const char* what) { return [what](auto value) { LogInfo("{0}: {1}", what, value); }; };

    const char *page = DebugConfig::Modules, *controls = "Controls";
    panel.CreateButton(page, controls, "A button", always, IsActive, [] { LogInfo("pressed"); });
    panel.CreateSlider(page, controls, "A slider", {0, 10, 4}, always, IsActive, log("slider"));
    panel.CreateToggle(page, controls, "A switch", true, nullptr, IsActive, log("switch"));
    // On for one second, off for the next: 4.5 leaves 0.5 and is on, 5.5 leaves 1.5 and is off.
    panel.CreateStatus(page, controls, "Half of the time", false, always,
                       [] { return std::fmod(Time::Real, 2) < 1; });
    panel.CreateDropdown(page, controls, "A list", {"one", "two", "three"}, 1, log("list"));
    panel.CreateInputField(page, controls, "A text", "typed", log("text"));
    panel.CreateInfo(
        page, "Figures", "Seconds since the start", [] { return Format("{0:1}", Time::Real); }, always, true);
    panel.CreateInfo(page, "Figures", "Picture", App::GraphicsName);

    // The debug name is preferred; a package without one appears under its display name.
    for (const PackageInfo& package : PackageData::Instance().Packages())
        panel.CreateInfo(DebugConfig::PackageVersions, "Packages",
                         package.DebugName.empty() ? package.DisplayName : package.DebugName,
                         package.Version);
}
