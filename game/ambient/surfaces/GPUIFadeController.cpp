#include "game/ambient/surfaces/GPUIFadeController.h"

#include "engine/render/MeshRenderer.h"

DESCRIBE(GPUIFadeController) {}

void GPUIFadeController::OnCreated() {
    if (auto renderer = Obj().GetComponent<MeshRenderer>()) WriteTo(renderer->Overrides);
}
