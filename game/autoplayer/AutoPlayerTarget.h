// What the automated player sees of the game: marked controls and screens.
#pragma once
#include "engine/ui/controls/Control.h"
#include "game/ui/lessons/TutorialPointer.h"

class AutoPlayerTarget : public Component {
    COMPONENT(AutoPlayerTarget, Component)
public:
    std::string ID = "target";
    int Priority = 0;              // of the targets with AutoTap, the highest is tapped first
    bool AutoTap = false;          // may be tapped without being looked up by name
    bool DisableAfterTap = false;  // can be tapped only once
    bool AutoTapDisabled = false;

    void Restore();  // makes it tappable again
    bool CanInteract() const;
    bool HasTutorialPointer() const { return bool(_tutorialPointer); }
    bool IsTutorialPointerReady() const {
        return _tutorialPointer && _tutorialPointer->State == TutorialPointer::States::Ready;
    }
    void PointerClick();
    void PointerPress();
    void PointerUp();

    void OnEnabled() override;
    void OnDisabled() override { Unregister(); }

private:
    void Unregister();
    SceneObject& GetPointerTarget() const { return _control ? _control->Obj() : Obj(); }

    Ref<Control> _control;                  // gets the touch; if null, this object does
    Ref<TutorialPointer> _tutorialPointer;  // a hand that points here: he waits until it is ready
};

class AutoPlayerTargetRegistry {
public:
    static void Register(AutoPlayerTarget&);  // replaces an earlier target with the same ID
    static void Unregister(const AutoPlayerTarget&);
    static Ref<AutoPlayerTarget> TryGet(const std::string& id);  // null unless it can be touched now
    static bool Exists(const std::string& id) { return bool(TryGet(id)); }

private:
    static inline PerRun<std::map<std::string, Ref<AutoPlayerTarget>>> _targets;
};

class AutoPlayerAutoTapRegistry {
public:
    static void Register(AutoPlayerTarget&);
    static void Unregister(const AutoPlayerTarget&);
    static Ref<AutoPlayerTarget> TryGetNextTarget();  // among equal priorities the last

private:
    static inline PerRun<std::vector<Ref<AutoPlayerTarget>>> _targets;
};
