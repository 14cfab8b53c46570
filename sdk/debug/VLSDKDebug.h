// The SDK's debug panel: modules and the game put controls on its pages, a tap on the DebugWidget opens it.
// It is created on first use; the game itself never uses it.
#pragma once
#include "engine/core/PerRun.h"
#include "sdk/debug/DebugBuilder.h"
#include "sdk/debug/elements/DebugButton.h"
#include "sdk/debug/elements/DebugInfo.h"
#include "sdk/debug/elements/DebugObjectWithStateUpdate.h"
#include "sdk/debug/elements/Sliders.h"

namespace VelloranSDK::Module::Debug {

class VLSDKDebug final : public eng::Object {
public:
    static constexpr double DebugObjectUpdateInterval = 0.5;  // real seconds

    static VLSDKDebug& Instance();
    VLSDKDebug();

    eng::SceneObject* DebugObject() const;  // null while its templates are missing
    void SetDebugActive(bool isActive);
    void OpenTab(const std::string& tabName);
    void UpdateTab(const std::string& tabName);

    // ---- Controls on the page `tabName`, in the given section, which is created on first use. With
    // `isAutoUpdate` they update every half second or every frame. `updateActivity` receives a function that
    // updates them by hand, or nothing when there is no such page.
    void CreateButton(const std::string& tabName, const std::string& section, std::string label,
                      Check isAutoUpdate, Check isActive, Action onClick, bool updateEveryFrame = false);
    void CreateButton(const std::string& tabName, const std::string& section, std::string label,
                      Check isActive, Action onClick, Action& updateActivity);
    void CreateSlider(const std::string& tabName, const std::string& section, std::string label,
                      const SliderSetup&, Check isAutoUpdate, Check isActive,
                      std::function<void(float)> onChange, bool updateEveryFrame = false);
    void CreateSlider(const std::string& tabName, const std::string& section, std::string label,
                      const SliderSetup&, Check isActive, std::function<void(float)> onChange,
                      Action& updateActivity);
    void CreateInfo(const std::string& tabName, const std::string& section, std::string label,
                    std::string info);
    void CreateInfo(const std::string& tabName, const std::string& section, std::string label,
                    InfoFunction info, Check isUpdateNeeded, bool updateEveryFrame = false);
    void CreateInfo(const std::string& tabName, const std::string& section, std::string label,
                    InfoFunction info, Action& updateActivity);
    void CreateToggle(const std::string& tabName, const std::string& section, std::string label,
                      bool initialValue, Check isAutoUpdate, Check isActive,
                      std::function<void(bool)> onChange, bool updateEveryFrame = false);
    void CreateToggle(const std::string& tabName, const std::string& section, std::string label,
                      bool initialValue, Check isActive, std::function<void(bool)> onChange,
                      Action& updateActivity);
    void CreateStatus(const std::string& tabName, const std::string& section, std::string label,
                      bool initialValue, Check isAutoUpdate, Check isActive, bool updateEveryFrame = false);
    void CreateStatus(const std::string& tabName, const std::string& section, std::string label,
                      bool initialValue, Check isActive, Action& updateActivity);
    void CreateDropdown(const std::string& tabName, const std::string& section, std::string label,
                        const std::vector<std::string>& options, int initial,
                        std::function<void(int)> onSelected);
    void CreateInputField(const std::string& tabName, const std::string& section, std::string label,
                          std::string initial, std::function<void(std::string)> onChanged);

private:
    using Elements = std::vector<eng::Ref<DebugObjectWithStateUpdate>>;
    static inline eng::PerRun<std::unique_ptr<VLSDKDebug>> _instance;

    void BuildConfig();
    eng::SceneObject* GetContainerForElement(const std::string& tabName, const std::string& section);
    template <class T>
    T* Create(eng::Ref<eng::Prefab> DebugObjects::*element, const std::string& tabName,
              const std::string& section);
    // Creates a control that updates itself; null when it can't check whether it is active.
    template <class T>
    T* Create(eng::Ref<eng::Prefab> DebugObjects::*element, const std::string& tabName,
              const std::string& section, const std::string& label, Check isUpdateNeeded,
              const Check& isActive);
    void KeepUpdated(DebugObjectWithStateUpdate&, bool isWanted, bool everyFrame);
    eng::Routine UpdateEveryInterval();
    eng::Routine UpdateEveryFrame();

    DebugConfig _debugConfig;
    eng::Ref<DebugObjects> _debugObjects;
    Elements _objectsToUpdateEveryFrame, _objectsToUpdateEveryInterval;
    std::string _activeTab = "None";
    std::unique_ptr<DebugBuilder> _debugBuilder;
};

}  // namespace VelloranSDK::Module::Debug
