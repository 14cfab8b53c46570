/*
 * Builds the debug panel on first use, switches between its tabs and fills its pages with
 * controls. A Create method finds or adds the section, instantiates a template from DebugObjects
 * in it and then sets the control up. After that a control is refreshed either by one of two
 * endless routines that walk the lists of registered controls, or by a function handed back to the
 * caller. All of this hangs on the builder: while the templates are missing there is none, and the
 * methods return without touching the scene.
 */
#include "sdk/debug/VLSDKDebug.h"

#include "sdk/core/Velloran.h"
#include "sdk/core/running/CoroutineRunner.h"
#include "sdk/debug/elements/DebugDropdown.h"
#include "sdk/debug/elements/DebugInputField.h"
#include "sdk/debug/elements/DebugStatus.h"
#include "sdk/debug/elements/DebugToggle.h"

namespace VelloranSDK::Module::Debug {

// ---- The panel
VLSDKDebug& VLSDKDebug::Instance() {
    // The pointer is stored before BuildConfig runs, so code reached from there that asks for
    // Instance() gets this object instead of starting a second one.
    if (!*_instance) {
        *_instance = std::make_unique<VLSDKDebug>();
        (*_instance)->BuildConfig();
    }
    return **_instance;
}

VLSDKDebug::VLSDKDebug() {
    const std::string path = DebugConstants::DebugObjectsResourcesPath;
    _debugObjects = Content::Find<DebugObjects>("sdk/" + path);
    // A failed lookup is logged and not fatal: BuildConfig sees the null and leaves the panel
    // unbuilt.
    if (!_debugObjects) Core::Velloran::Logger().LogError("No debug objects in resources " + path);
}

// The order counts: the menu must be built before OpenTab can switch its rows and pages, and the
// panel is hidden once its first tab is set. The update routines start last and run for as long as
// the runner keeps them.
void VLSDKDebug::BuildConfig() {
    if (!_debugObjects) return;
    _debugBuilder = std::make_unique<DebugBuilder>(_debugObjects, _debugConfig);
    _debugBuilder->BuildMenu();
    OpenTab(DebugConfig::Modules);
    SetDebugActive(false);
    Core::Velloran::Instance();
    auto runner = Core::Velloran::ServiceLocator().Resolve<Core::ICoroutineRunner>();
    runner->Run(UpdateEveryInterval());
    runner->Run(UpdateEveryFrame());
}

// The panel's root is the object that carries the builder's core view. Without a builder the
// result is null, which turns SetDebugActive into a no-op.
SceneObject* VLSDKDebug::DebugObject() const {
    return _debugBuilder ? &_debugBuilder->CoreView->Obj() : nullptr;
}
void VLSDKDebug::SetDebugActive(bool isActive) {
    if (SceneObject* panel = DebugObject()) panel->SetActive(isActive);
}

static void ReportNoPage(const std::string& tabName) {
    Core::Velloran::Logger().LogError("No menu data for tab " + tabName +
                                      "! Please check DebugConfig configuration");
}

// Looks up the chain of names that leads to the tab and sets the menu rows to match it, then swaps
// the page. A name that isn't in the configuration is logged and leaves the open tab as it was;
// asking for the tab that is already open does nothing.
void VLSDKDebug::OpenTab(const std::string& tabName) {
    if (!_debugBuilder || tabName == _activeTab) return;
    std::vector<std::string> path;
    if (!DebugConfig::TryGetPathToOption(tabName, _debugConfig.Config, path)) return ReportNoPage(tabName);
    for (auto& [level, rows] : _debugBuilder->TabLevels) {
        if (level >= path.size()) continue;
        for (Ref<DebugTabPanel>& row : rows) {
            // A row belongs to the option it hangs under. For the path {"A", "B"}, level 0 shows
            // the row under A with B as its active tab, and level 1 shows the row under B with no
            // active tab, passed as "".
            bool isOnPath = row->Parent->Label == path[level];
            row->Obj().SetActive(isOnPath);
            if (isOnPath) row->SetTabActive(level + 1 < path.size() ? path[level + 1] : "");
        }
    }
    auto& pages = _debugBuilder->Content;
    // The lookup may fail: _activeTab starts as "None", which need not be the name of a page.
    if (auto shown = pages.find(_activeTab); shown != pages.end()) shown->second->Obj().SetActive(false);
    // From here on the last name on the path stands for the open page, so that the next call knows
    // which one to hide.
    _activeTab = path.back();
    pages.at(_activeTab)->Obj().SetActive(true);
}

// Refreshes the sections of the named page whether or not it is the open one, and doesn't switch
// to it.
void VLSDKDebug::UpdateTab(const std::string& tabName) {
    if (!_debugBuilder) return;
    auto page = _debugBuilder->Content.find(tabName);
    if (page == _debugBuilder->Content.end()) return ReportNoPage(tabName);
    for (auto& [name, section] : page->second->ContentSections) section->UpdateElements();
}

// ---- Keeping controls up to date
void VLSDKDebug::KeepUpdated(DebugObjectWithStateUpdate& element, bool isWanted, bool everyFrame) {
    // Controls that came without an update check are not registered, so the routines never visit
    // them.
    if (!isWanted) return;
    if (everyFrame) _objectsToUpdateEveryFrame.push_back(&element);
    else _objectsToUpdateEveryInterval.push_back(&element);
}

Routine VLSDKDebug::UpdateEveryInterval() {
    while (true) {
        // Goes by index and reads the size again at each step, because an update may create
        // controls and so grow the vector, which would invalidate iterators. Empty references are
        // skipped but keep their place in the list.
        for (size_t i = 0; i < _objectsToUpdateEveryInterval.size(); ++i)
            if (auto element = _objectsToUpdateEveryInterval[i]) element->UpdateActivityIfNeeded();
        // The wait begins after a full pass, so the time between two passes is the interval plus
        // the time the updates took.
        co_await RealSeconds{DebugObjectUpdateInterval};
    }
}
// Makes the same walk as UpdateEveryInterval over the other list, once a frame. Checks registered
// here run that often too, so they should be cheap.
Routine VLSDKDebug::UpdateEveryFrame() {
    while (true) {
        for (size_t i = 0; i < _objectsToUpdateEveryFrame.size(); ++i)
            if (auto element = _objectsToUpdateEveryFrame[i]) element->UpdateActivityIfNeeded();
        co_await NextFrame{};
    }
}

// ---- Making controls
SceneObject* VLSDKDebug::GetContainerForElement(const std::string& tabName, const std::string& section) {
    // Sections are made on demand and shared by name, so two controls that name the same section
    // end up in the same container. Pages are not made on demand: an unknown one is logged and
    // gives null.
    if (!_debugBuilder) return nullptr;
    auto page = _debugBuilder->Content.find(tabName);
    if (page == _debugBuilder->Content.end()) {
        ReportNoPage(tabName);
        return nullptr;
    }
    auto known = page->second->ContentSections.find(section);
    if (known != page->second->ContentSections.end()) return &known->second->Container();
    return &_debugBuilder->AddSection(*page->second, section).Container();
}

// Takes a pointer to a member of DebugObjects, so that one function serves all kinds of templates.
// The caller has to pair the member with the component type T that its prefab carries.
template <class T>
T* VLSDKDebug::Create(Ref<Prefab> DebugObjects::*element, const std::string& tabName,
                      const std::string& section) {
    SceneObject* container = GetContainerForElement(tabName, section);
    if (!container) return nullptr;
    // _debugObjects can be dereferenced without a test, because a container exists only if there
    // is a builder, and the builder is made only once the templates are found.
    return ((*_debugObjects).*element)->Instantiate(container).template GetComponent<T>().Get();
}

template <class T>
T* VLSDKDebug::Create(Ref<Prefab> DebugObjects::*element, const std::string& tabName,
                      const std::string& section, const std::string& label, Check isUpdateNeeded,
                      const Check& isActive) {
    // Tested before anything is instantiated, so a refused control leaves nothing behind in the
    // scene. InitUpdate calls this function straight away, and calling an empty std::function
    // throws.
    if (!isActive) {
        Core::Velloran::Logger().LogError("The debug control \"" + label +
                                          "\" doesn't say whether it is active");
        return nullptr;
    }
    T* made = Create<T>(element, tabName, section);
    // The first activity check happens here, before the caller has set the label or initial value,
    // so UpdateActivity must cope with a control that is not fully set up.
    if (made) made->InitUpdate(std::move(isUpdateNeeded), isActive);
    return made;
}

// Gives the caller a function that updates the element.
static void GiveBack(Action& updateActivity, Ref<DebugObjectWithStateUpdate> element) {
    // Without a control the caller's function is emptied, so that it doesn't keep an older one and
    // can be tested to see whether the creation worked.
    if (!element) {
        updateActivity = nullptr;
        return;
    }
    // The reference is tested again at each call, since the caller may hold on to the function
    // long after this point.
    updateActivity = [element] {
        if (element) element->UpdateActivity();
    };
}

// `isAutoUpdate` has two uses: its answer tells the control whether an update is due, and its
// being set at all gets the control registered. It is therefore copied into Create and not moved,
// as KeepUpdated still needs to test it.
void VLSDKDebug::CreateButton(const std::string& tabName, const std::string& section, std::string label,
                              Check isAutoUpdate, Check isActive, Action onClick, bool updateEveryFrame) {
    auto* made =
        Create<DebugButton>(&DebugObjects::_debugButton, tabName, section, label, isAutoUpdate, isActive);
    if (!made) return;
    made->Init(std::move(label), std::move(onClick));
    KeepUpdated(*made, bool(isAutoUpdate), updateEveryFrame);
}
// The empty check passed to Create leaves the control with its default answer of "no update
// needed", so only the returned function refreshes it later.
void VLSDKDebug::CreateButton(const std::string& tabName, const std::string& section, std::string label,
                              Check isActive, Action onClick, Action& updateActivity) {
    auto* made = Create<DebugButton>(&DebugObjects::_debugButton, tabName, section, label, {}, isActive);
    if (made) made->Init(std::move(label), std::move(onClick));
    // Called even when `made` is null, so that updateActivity is set on both outcomes.
    GiveBack(updateActivity, made);
}

void VLSDKDebug::CreateSlider(const std::string& tabName, const std::string& section, std::string label,
                              const SliderSetup& sliderSetup, Check isAutoUpdate, Check isActive,
                              std::function<void(float)> onChange, bool updateEveryFrame) {
    auto* made =
        Create<DebugSlider>(&DebugObjects::_debugSlider, tabName, section, label, isAutoUpdate, isActive);
    if (!made) return;
    // The range and starting amount go in before Init, which writes the slider's current amount to
    // the value text.
    made->SetupSlider(sliderSetup);
    made->Init(std::move(label), isActive, std::move(onChange));
    KeepUpdated(*made, bool(isAutoUpdate), updateEveryFrame);
}
void VLSDKDebug::CreateSlider(const std::string& tabName, const std::string& section, std::string label,
                              const SliderSetup& sliderSetup, Check isActive,
                              std::function<void(float)> onChange, Action& updateActivity) {
    auto* made = Create<DebugSlider>(&DebugObjects::_debugSlider, tabName, section, label, {}, isActive);
    if (made) {
        made->SetupSlider(sliderSetup);
        made->Init(std::move(label), isActive, std::move(onChange));
    }
    GiveBack(updateActivity, made);
}

// Fixed text needs no InitUpdate and no registration: nothing about it changes later.
void VLSDKDebug::CreateInfo(const std::string& tabName, const std::string& section, std::string label,
                            std::string info) {
    if (auto* made = Create<DebugInfo>(&DebugObjects::_debugInfo, tabName, section))
        made->DisplayInfo(std::move(label), std::move(info));
}
// A line of info has no inactive state, but InitUpdate calls the activity check it is given, so it
// needs one that answers.
static bool Always() {
    return true;
}
void VLSDKDebug::CreateInfo(const std::string& tabName, const std::string& section, std::string label,
                            InfoFunction info, Check isUpdateNeeded, bool updateEveryFrame) {
    auto* made = Create<DebugInfo>(&DebugObjects::_debugInfo, tabName, section);
    if (!made) return;
    made->DisplayInfo(std::move(label), std::move(info));
    // This comes after DisplayInfo has stored the function, because InitUpdate triggers a first
    // update that reads it. `info` therefore runs twice during creation and should have no side
    // effects.
    made->InitUpdate(isUpdateNeeded, Always);
    KeepUpdated(*made, bool(isUpdateNeeded), updateEveryFrame);
}
void VLSDKDebug::CreateInfo(const std::string& tabName, const std::string& section, std::string label,
                            InfoFunction info, Action& updateActivity) {
    auto* made = Create<DebugInfo>(&DebugObjects::_debugInfo, tabName, section);
    if (made) {
        made->DisplayInfo(std::move(label), std::move(info));
        made->InitUpdate({}, Always);
    }
    GiveBack(updateActivity, made);
}

void VLSDKDebug::CreateToggle(const std::string& tabName, const std::string& section, std::string label,
                              bool initialValue, Check isAutoUpdate, Check isActive,
                              std::function<void(bool)> onChange, bool updateEveryFrame) {
    auto* made =
        Create<DebugToggle>(&DebugObjects::_debugToggle, tabName, section, label, isAutoUpdate, isActive);
    if (!made) return;
    // Replaces the state that Create has just read from isActive. The toggle thus starts at
    // initialValue and takes its state from isActive again at the next update.
    made->SetStatus(std::move(label), initialValue);
    made->SetToggleAction(std::move(onChange));
    KeepUpdated(*made, bool(isAutoUpdate), updateEveryFrame);
}
void VLSDKDebug::CreateToggle(const std::string& tabName, const std::string& section, std::string label,
                              bool initialValue, Check isActive, std::function<void(bool)> onChange,
                              Action& updateActivity) {
    auto* made = Create<DebugToggle>(&DebugObjects::_debugToggle, tabName, section, label, {}, isActive);
    if (made) {
        made->SetStatus(std::move(label), initialValue);
        made->SetToggleAction(std::move(onChange));
    }
    GiveBack(updateActivity, made);
}

void VLSDKDebug::CreateStatus(const std::string& tabName, const std::string& section, std::string label,
                              bool initialValue, Check isAutoUpdate, Check isActive, bool updateEveryFrame) {
    auto* made =
        Create<DebugStatus>(&DebugObjects::_debugStatus, tabName, section, label, isAutoUpdate, isActive);
    if (!made) return;
    made->SetStatus(std::move(label), initialValue);
    KeepUpdated(*made, bool(isAutoUpdate), updateEveryFrame);
}
void VLSDKDebug::CreateStatus(const std::string& tabName, const std::string& section, std::string label,
                              bool initialValue, Check isActive, Action& updateActivity) {
    auto* made = Create<DebugStatus>(&DebugObjects::_debugStatus, tabName, section, label, {}, isActive);
    // As with the toggle, initialValue wins over the first answer of isActive until updateActivity
    // is called.
    if (made) made->SetStatus(std::move(label), initialValue);
    GiveBack(updateActivity, made);
}

// Dropdowns and input fields have no activity check, so they use the shorter Create and are never
// registered for updates. `initial` is an index into `options`.
void VLSDKDebug::CreateDropdown(const std::string& tabName, const std::string& section, std::string label,
                                const std::vector<std::string>& options, int initial,
                                std::function<void(int)> onSelected) {
    if (auto* made = Create<DebugDropdown>(&DebugObjects::_debugDropdown, tabName, section))
        made->Init(std::move(label), options, initial, std::move(onSelected));
}
void VLSDKDebug::CreateInputField(const std::string& tabName, const std::string& section, std::string label,
                                  std::string initial, std::function<void(std::string)> onChanged) {
    if (auto* made = Create<DebugInputField>(&DebugObjects::_debugInputField, tabName, section))
        made->Init(std::move(label), std::move(initial), std::move(onChanged));
}

}  // namespace VelloranSDK::Module::Debug
