#include "game/characters/population/DialogsController.h"

#include "engine/math/Random.h"
#include "game/core/Services.h"

DESCRIBE(DialogsController) {
    FIELDS(TimeToNextDialog);
}

void DialogsController::OnCreated() {
    The<DialogsController> = this;
    _dialogsPoints.assign(AllDialogsPoints.begin(), AllDialogsPoints.end());
}

void DialogsController::AddPoint(DialogPoint& point) {
    point.Active = false;
    AllDialogsPoints.push_back(&point);
    if (auto controller = The<DialogsController>) controller->_dialogsPoints.push_back(&point);
}
void DialogsController::RemovePoint(DialogPoint& point) {
    std::erase(AllDialogsPoints, &point);
    if (auto controller = The<DialogsController>)
        std::erase(controller->_dialogsPoints, Ref<DialogPoint>(&point));
}

Ref<DialogsController::DialogPoint> DialogsController::TryGetDialogPoint() {
    if (_dialogsPoints.empty()) _dialogsPoints.assign(AllDialogsPoints.begin(), AllDialogsPoints.end());
    if (_dialogsPoints.empty()) return {};
    auto chosen = _dialogsPoints.begin() + Random::Range(0, int(_dialogsPoints.size()));
    Ref<DialogPoint> point = *chosen;
    _dialogsPoints.erase(chosen);
    return point;
}

Routine DialogsController::OpenInTurn() {
    for (;; co_await NextFrame{}) {
        if (_activeDialog) continue;
        co_await Seconds{double(TimeToNextDialog)};
        _activeDialog = TryGetDialogPoint();
        if (!_activeDialog) continue;
        _activeDialog->DialogEndEvent.Add(this, &DialogsController::OnDialogEnd);
        _activeDialog->Active = true;
    }
}

void DialogsController::OnDialogEnd() {
    if (auto dialog = std::exchange(_activeDialog, {}))
        dialog->DialogEndEvent.Remove(this, &DialogsController::OnDialogEnd);
}
