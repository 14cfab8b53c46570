/*
 * Picks which virtual camera shows the player's figure in a menu and shifts the view so that he
 * appears at a chosen place on the screen. Init has to come first, because it stores the preview
 * that OnWeaponChanged reads. A request for a view waits one frame and then goes to the Base layer
 * of MainCameraSM, which ClearCamera empties again. Apart from that, OnFrame eases the same
 * sideways shift into every camera, so a switch between them does not move him on the screen.
 */
#include "game/player/preview/PlayerPreviewCamera.h"

#include "engine/ui/Ui.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/weapons/Weapon.h"
#include "game/weapons/WeaponComponents.h"
#include "game/weapons/looks/Charms.h"
#include "game/weapons/looks/WeaponVisuals.h"

DESCRIBE(PlayerPreviewCamera) {
    FIELDS(TransitionTime, ObserveCamera, HeadCamera, BodyCamera, PantsCamera, BootsCamera, MainWeaponCamera,
           BackWeaponCamera, CharmCamera);
    NEEDS(ObserveCamera, HeadCamera, BodyCamera, PantsCamera, BootsCamera, MainWeaponCamera, BackWeaponCamera,
          CharmCamera);
    METHODS(FullBody, ToHead, ToBody, ToLegs, ToBoots, ToMainWeapon, ToBackWeapon, ToCharm, ClearCamera);
}

// ---- What each camera looks at
void PlayerPreviewCamera::Init(Ref<PlayerPreview> preview) {
    _preview = preview;
    HeadCamera->LookAt = preview->Humanoid->Body->Head;
    preview->Humanoid->EquipController->ChangedEvent.Add(this, &PlayerPreviewCamera::OnWeaponChanged);
    OnWeaponChanged(-1);
}
// Ignores the slot and asks for the selected weapon instead, so Init can pass -1. With empty hands
// the weapon camera looks at the right hand, while the charm camera keeps its last target if there
// is no charm point.
void PlayerPreviewCamera::OnWeaponChanged(int) {
    const Humanoid& figure = *_preview->Humanoid;
    Ref<Weapon> weapon = figure.EquipController->SelectedWeapon();
    MainWeaponCamera->LookAt = weapon ? &weapon->Obj() : figure.Body->HandRight;
    auto parts = weapon ? weapon->Obj().GetComponent<WeaponComponents>() : nullptr;
    if (parts && parts->Visuals && parts->Visuals->CharmPoint0)
        CharmCamera->LookAt = parts->Visuals->CharmPoint0->Place;
}

// ---- Which camera is shown
void PlayerPreviewCamera::SwitchTo(Ref<VirtualCamera> camera) {
    StartRoutine(_switching, SwitchSoon(camera));
}
Routine PlayerPreviewCamera::SwitchSoon(Ref<VirtualCamera> camera) {
    co_await NextFrame{};
    The<MainCameraSM>->SetCamera(camera, MainCameraSM::CameraGroups::Base, TransitionTime);
}
void PlayerPreviewCamera::ClearCamera() {
    // A switch still waiting for its frame would otherwise fill the layer again after it was
    // cleared.
    StopRoutine(_switching);
    if (The<MainCameraSM>) The<MainCameraSM>->ClearLayer(MainCameraSM::CameraGroups::Base, TransitionTime);
}

// ---- Where on the screen he is seen
void PlayerPreviewCamera::OnFrame() {
    Vec2 goal;
    // Both axes are divided by the height, so they share one scale: on a 1920 by 1080 screen a
    // place centred at (1440, 540) gives (0.44, 0).
    if (_place) goal = (_place->ScreenBox().Centre() - Ui::Screen * 0.5f) * (1 / Ui::Screen.y);
    // At 0.02 s a frame and a TransitionTime of 0.5 this covers 0.2 of the remaining way; the cap
    // at 1 keeps a long frame from overshooting.
    float step = TransitionTime > 0 ? std::min(Time::Delta * 5 / TransitionTime, 1.f) : 1;
    for (const Ref<VirtualCamera>& camera : {ObserveCamera, HeadCamera, BodyCamera, PantsCamera, BootsCamera,
                                             MainWeaponCamera, BackWeaponCamera, CharmCamera})
        camera->Aside = Lerp(camera->Aside, goal, step);
}
