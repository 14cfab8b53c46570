#include "game/ui/widgets/VisibilityController.h"

DESCRIBE(VisibilityController) {
    FIELDS(_targetView);
    NEEDS(_targetView);
}

void VisibilityController::OnCreated() {
    if (auto* target = Cast<IVisibilityTarget>(_targetView.Get()))
        _target = Ref<IVisibilityTarget>(target, *_targetView);
    else LogError(*this, "Visibility target is not assigned.");
}

bool VisibilityController::HasRequest(const Request& request) const {
    return request && std::find(_requests.begin(), _requests.end(), request) != _requests.end();
}
void VisibilityController::Push(const Request& request) {
    if (!_target) return;
    if (!request) return LogError("Visibility request is null.");
    if (HasRequest(request)) return LogError("Visibility request is already pushed.");
    _requests.push_back(request);
    _target->Hide();
}
void VisibilityController::Release(const Request& request) {
    if (!_target || !request) return;
    if (!std::erase(_requests, request)) return LogError("Visibility request does not exist.");
    if (_requests.empty()) _target->Show();
}
