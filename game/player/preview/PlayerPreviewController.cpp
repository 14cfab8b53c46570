/*
 * Turns a focus into two effects, the lights on the figure and the camera that shows him, and
 * remembers it for Focus.
 */
#include "game/player/preview/PlayerPreviewController.h"

#include "game/player/preview/PlayerPreviewCamera.h"

DESCRIBE(PlayerPreviewController) {
    FIELDS(Preview, Camera, _lightingRoot);
    NEEDS(Preview, Camera);
    METHODS(SetFocus);
}

void PlayerPreviewController::Init() {
    // Init is public and also runs from OnStarted; a second pass would subscribe the camera to
    // weapon changes again and reset the focus.
    if (std::exchange(_isInitialized, true)) return;
    Camera->Init(Preview);
    SetFocus(FocusTypes::None);
}
void PlayerPreviewController::SetFocus(FocusTypes focus) {
    SetLightingVisible(focus != FocusTypes::None);
    PointCamera(focus);
    _focus = focus;
}
// None gives the view back by clearing the camera layer, while each other focus asks for one
// camera.
void PlayerPreviewController::PointCamera(FocusTypes focus) {
    switch (focus) {
        case FocusTypes::None: return Camera->ClearCamera();
        case FocusTypes::Fullbody: return Camera->FullBody();
        case FocusTypes::Head: return Camera->ToHead();
        case FocusTypes::Body: return Camera->ToBody();
        case FocusTypes::Legs: return Camera->ToLegs();
        case FocusTypes::Boots: return Camera->ToBoots();
        case FocusTypes::Weapon: return Camera->ToMainWeapon();
        case FocusTypes::WeaponCharm: return Camera->ToCharm();
    }
}
void PlayerPreviewController::SetLightingVisible(bool visible) {
    // The lights are optional, unlike Preview and Camera, which NEEDS lists.
    if (_lightingRoot) _lightingRoot->SetActive(visible);
}
