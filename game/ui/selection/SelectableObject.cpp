#include "game/ui/selection/SelectableObject.h"

DESCRIBE(SelectableObject) {
    FIELDS(SelectEvent, DeselectEvent, Activated, CanSelect);
    METHODS(Select, Deselect);
}
DESCRIBE(SelectableObjectRetarget) {
    FIELDS(Base);
}
DESCRIBE(SelectableObjectsController) {
    FIELDS(_isEnabled, AutoFindOnAwake, DeselectOnDisable, Objects, SelectEvent, DeselectEvent);
    METHODS(Select, Deselect, DeselectsAll, EnableSelection);
}

// ---- One object
void SelectableObject::Select() {
    if (Owner && CanSelect) Owner->Select(this);
}
void SelectableObject::Deselect() {
    if (Owner) Owner->Deselect(this);
}

void SelectableObject::ISelect() {
    _isSelected = true;
    SelectEvent.Invoke();
    OnSelected();
    Show(true);
}
void SelectableObject::IDeselect() {
    _isSelected = false;
    DeselectEvent.Invoke();
    OnDeselected();
    Show(false);
}
void SelectableObject::Show(bool isSelected) {
    for (const Ref<SceneObject>& object : Activated)
        if (object) object->SetActive(isSelected);
}

// ---- The controller
void SelectableObjectsController::OnCreated() {
    if (!AutoFindOnAwake) return;
    Objects = Obj().GetComponentsInChildren<SelectableObject>(Inactive::Include);
    Init();
}
void SelectableObjectsController::OnDisabled() {
    if (DeselectOnDisable) DeselectsAll();
}
void SelectableObjectsController::Init() {
    for (const Ref<SelectableObject>& object : Objects) object->Owner = this;
}

void SelectableObjectsController::Select(Ref<SelectableObject> target) {
    if (!_isEnabled) return;
    DeselectsAll();
    if (IndexOf(target) < 0) return;
    target->ISelect();
    SelectEvent.Invoke(target);
}
void SelectableObjectsController::Deselect(Ref<SelectableObject> object) {
    object->IDeselect();
    DeselectEvent.Invoke(object);
}
void SelectableObjectsController::DeselectsAll() {
    for (const Ref<SelectableObject>& object : std::vector(Objects)) Deselect(object);
}
void SelectableObjectsController::DeselectWithoutNotify(Ref<SelectableObject> object) {
    object->IDeselect();
}
void SelectableObjectsController::DeselectAllWithoutNotify() {
    for (const Ref<SelectableObject>& object : std::vector(Objects)) DeselectWithoutNotify(object);
}
void SelectableObjectsController::EnableSelection(bool enable) {
    _isEnabled = enable;
    if (!enable) DeselectsAll();
}

int SelectableObjectsController::IndexOf(const Ref<SelectableObject>& object) const {
    auto found = std::find(Objects.begin(), Objects.end(), object);
    return found == Objects.end() ? -1 : int(found - Objects.begin());
}
void SelectableObjectsController::RegItem(Ref<SelectableObject> object) {
    if (IndexOf(object) < 0) {
        object->Deselect();
        Objects.push_back(object);
    }
    object->Owner = this;
}
void SelectableObjectsController::DeleteObjects() {
    for (const Ref<SelectableObject>& object : std::exchange(Objects, {}))
        if (object) World::Destroy(object->Obj());
}
