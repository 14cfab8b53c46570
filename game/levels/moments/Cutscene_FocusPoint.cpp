/*
 * Show hides the player's screen, aims the tracking camera at the focus point and then fires
 * ShowEvent; Hide releases the camera first, then restores the screen and fires HideEvent last.
 */
#include "game/levels/moments/Cutscene_FocusPoint.h"

#include "game/core/Services.h"
#include "game/player/IPlayerScreen.h"

DESCRIBE(Cutscene_FocusPoint) {
    FIELDS(FocusCamera, FocusPoint, CameraAction, ShowEvent, HideEvent);
    NEEDS(FocusCamera, FocusPoint, CameraAction);
    METHODS(Show, Hide);
}

void Cutscene_FocusPoint::Show() {
    if (auto screen = The<IPlayerScreen>) screen->HideAll();
    CameraAction->SetTargetWithTracking(FocusCamera, FocusPoint);
    ShowEvent.Invoke();
}
void Cutscene_FocusPoint::Hide() {
    CameraAction->ClearTracking();
    CameraAction->ClearLayer();
    if (auto screen = The<IPlayerScreen>) screen->ShowAll();
    HideEvent.Invoke();
}
