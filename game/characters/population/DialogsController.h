// Opens the dialog points one after the other.
#pragma once
#include "game/characters/population/DialogPoint.h"

class DialogsController : public Component {
    COMPONENT(DialogsController, Component)
public:
    using DialogPoint = BasePopulation::DialogPoint;

    int TimeToNextDialog = 10;  // seconds

    Ref<DialogPoint> TryGetDialogPoint();  // each point once, then all of them again
    void OnDialogEnd();

    static void AddPoint(DialogPoint&);
    static void RemovePoint(DialogPoint&);

    void OnCreated() override;
    void OnStarted() override { StartRoutine(OpenInTurn()); }

private:
    Routine OpenInTurn();

    static inline std::vector<DialogPoint*> AllDialogsPoints;
    std::vector<Ref<DialogPoint>> _dialogsPoints;  // those whose turn is still to come
    Ref<DialogPoint> _activeDialog;
};
