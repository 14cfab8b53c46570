// Two people who talk. Only one such point is open at a time; the controller opens them in turn.
#pragma once
#include "game/characters/population/PopulationUnit.h"

namespace BasePopulation {

class DialogPoint : public PopulationPoint {
    COMPONENT(DialogPoint, PopulationPoint)
public:
    bool Active = false;    // open; set by the controller
    int TalkRepeat = 2;     // how often each of them speaks
    int TalkAnimCount = 3;  // ways to do so
    Ref<SceneObject> StayPoint1, StayPoint2;
    Hook<> DialogEndEvent;

    Ref<SceneObject> GetStayPoint() override { return TakeCount == 1 ? StayPoint1 : StayPoint2; }
    bool IsFree() const override { return Active && _isFree; }
    void Take() override;
    void Use(Ref<PopulationUnit>) override;
    void Free() override {}  // it does so itself

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine Talk();
    Routine Speak(Ref<PopulationUnit>);
    void End();

    int TakeCount = 0, UserCount = 0;  // who set out for it; who came
    Ref<PopulationUnit> Unit1, Unit2;
};

}  // namespace BasePopulation

class DialogsController : public Component {
    COMPONENT(DialogsController, Component)
public:
    using DialogPoint = BasePopulation::DialogPoint;

    int TimeToNextDialog = 10;  // seconds

    Ref<DialogPoint> TryGetDialogPoint();  // each once, then again
    void OnDialogEnd();

    static void AddPoint(DialogPoint&);
    static void RemovePoint(DialogPoint&);

    void OnCreated() override;
    void OnStarted() override { StartRoutine(OpenInTurn()); }

private:
    Routine OpenInTurn();

    static inline std::vector<DialogPoint*> AllDialogsPoints;
    std::vector<Ref<DialogPoint>> _dialogsPoints;  // whose turn is still to come
    Ref<DialogPoint> _activeDialog;
};
