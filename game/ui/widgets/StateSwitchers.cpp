#include "game/ui/widgets/StateSwitchers.h"

DESCRIBE(ComponentsActiveStateSwitcher) {
    FIELDS(States);
    METHODS((SelectState, std::string), (SelectState, int));
}
DESCRIBE(ObjectsActiveStateSwitcher) {
    FIELDS(States);
    METHODS((SelectState, std::string), (SelectState, int));
}

static void Turn(Component& component, bool on) {
    component.SetEnabled(on);
}
static void Turn(SceneObject& object, bool on) {
    object.SetActive(on);
}

template <class T>
static void SelectByName(T& switcher, const std::string& name) {
    for (size_t i = 0; i < switcher.States.size(); ++i)
        if (switcher.States[i].Name == name) return switcher.SelectState(int(i));
    LogError(switcher, "State {0} not exist", name);
}

// An object that several states list ends up the way the last of them sets it.
template <class T, class F>
static void Select(T& switcher, int index, F tell) {
    if (index >= int(switcher.States.size())) return LogInfo(switcher, "State {0} not exist", index);
    switcher.SelectedState = index;
    for (size_t i = 0; i < switcher.States.size(); ++i) {
        bool isSelected = int(i) == index;
        for (auto& thing : switcher.States[i].EnableOnActive)
            if (thing) Turn(*thing, isSelected);
        for (auto& thing : switcher.States[i].DisableOnActive)
            if (thing) Turn(*thing, !isSelected);
        tell(switcher.States[i], isSelected);
    }
}

void ComponentsActiveStateSwitcher::SelectState(std::string name) {
    SelectByName(*this, name);
}
void ComponentsActiveStateSwitcher::SelectState(int index) {
    Select(*this, index, [](State&, bool) {});
}
void ObjectsActiveStateSwitcher::SelectState(std::string name) {
    SelectByName(*this, name);
}
void ObjectsActiveStateSwitcher::SelectState(int index) {
    Select(*this, index, [](State& state, bool isSelected) {
        if (!state.EventsEnabled) return;
        if (isSelected) state.Events.CallOnActive.Invoke();
        else state.Events.CallOnDisable.Invoke();
    });
}
