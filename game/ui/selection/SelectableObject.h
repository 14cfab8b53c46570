// Objects of a scene, at most one of which is selected. Each belongs to one controller.
#pragma once
#include "engine/core/events/Hook.h"

class SelectableObjectsController;

class ISelectableObject {
public:
    virtual ~ISelectableObject() = default;
    virtual bool IsSelected() const = 0;
    virtual void ISelect() = 0;  // called by the controller
    virtual void IDeselect() = 0;
};

class SelectableObject : public Component, public ISelectableObject {
    COMPONENT(SelectableObject, Component)
public:
    Hook<> SelectEvent, DeselectEvent;
    std::vector<Ref<SceneObject>> Activated;  // switched on while it is selected
    bool CanSelect = true;
    Ref<SelectableObjectsController> Owner;

    void Select();  // asks the owner to select it
    void Deselect();

    bool IsSelected() const override { return _isSelected; }
    void ISelect() override;
    void IDeselect() override;

protected:
    virtual void OnSelected() {}
    virtual void OnDeselected() {}

private:
    void Show(bool isSelected);

    bool _isSelected = false;
};

// Marks an object that stands for another one.
class SelectableObjectRetarget : public Component {
    COMPONENT(SelectableObjectRetarget, Component)
public:
    Ref<SelectableObject> Base;
};

class SelectableObjectsController : public Component {
    COMPONENT(SelectableObjectsController, Component)
public:
    bool AutoFindOnAwake = false;  // manages all objects below it
    bool DeselectOnDisable = false;
    std::vector<Ref<SelectableObject>> Objects;
    Hook<Ref<SelectableObject>> SelectEvent, DeselectEvent;

    void Init();
    // Deselects all objects first, and raises DeselectEvent for each, even if it wasn't selected.
    void Select(Ref<SelectableObject>);
    void Deselect(Ref<SelectableObject>);
    void DeselectsAll();
    void DeselectWithoutNotify(Ref<SelectableObject>);
    void DeselectAllWithoutNotify();
    bool IsEnabled() const { return _isEnabled; }
    void EnableSelection(bool);                       // until enabled, nothing can be selected
    int IndexOf(const Ref<SelectableObject>&) const;  // -1: not one of these
    void RegItem(Ref<SelectableObject>);
    void DeleteObjects();

    void OnCreated() override;
    void OnDisabled() override;

private:
    bool _isEnabled = false;
};
