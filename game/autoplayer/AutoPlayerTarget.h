// What the automated player sees of the game: marked controls and screens.
#pragma once
#include "engine/ui/controls/Control.h"
#include "game/ui/lessons/TutorialPointer.h"

class AutoPlayerTarget : public Component {
    COMPONENT(AutoPlayerTarget, Component)
public:
    std::string ID = "target";
    int Priority = 0;              // among those with AutoTap the highest is tapped first
    bool AutoTap = false;          // he may tap it without looking for it by name
    bool DisableAfterTap = false;  // once only
    bool AutoTapDisabled = false;

    void Restore();  // it may be tapped again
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

    Ref<Control> _control;                  // that gets the touch; else the own object
    Ref<TutorialPointer> _tutorialPointer;  // a hand: he waits until it is ready
};

class AutoPlayerTargetRegistry {
public:
    static void Register(AutoPlayerTarget&);  // the last one with its name counts
    static void Unregister(const AutoPlayerTarget&);
    static Ref<AutoPlayerTarget> TryGet(const std::string& id);  // only one that could be touched now
    static bool Exists(const std::string& id) { return bool(TryGet(id)); }

private:
    static inline PerRun<std::map<std::string, Ref<AutoPlayerTarget>>> _targets;
};

class AutoPlayerAutoTapRegistry {
public:
    static void Register(AutoPlayerTarget&);
    static void Unregister(const AutoPlayerTarget&);
    static Ref<AutoPlayerTarget> TryGetNextTarget();  // of equal ones the last

private:
    static inline PerRun<std::vector<Ref<AutoPlayerTarget>>> _targets;
};
