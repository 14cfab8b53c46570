#include "game/player/preview/PlayerPreviewController.h"

#include "engine/ui/Ui.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "game/weapons/Charms.h"
#include "game/weapons/WeaponComponents.h"
#include "game/weapons/WeaponVisuals.h"

DESCRIBE(PlayerPreviewCamera) {
    FIELDS(TransitionTime, ObserveCamera, HeadCamera, BodyCamera, PantsCamera, BootsCamera, MainWeaponCamera,
           BackWeaponCamera, CharmCamera);
    METHODS(FullBody, ToHead, ToBody, ToLegs, ToBoots, ToMainWeapon, ToBackWeapon, ToCharm, ClearCamera);
}
DESCRIBE(PlayerPreviewController) {
    FIELDS(Preview, Camera, _lightingRoot);
    METHODS(SetFocus);
}

// ---- What each camera looks at
void PlayerPreviewCamera::Init(Ref<PlayerPreview> preview) {
    _preview = preview;
    HeadCamera->LookAt = preview->Humanoid->Body->Head;
    preview->Humanoid->EquipController->ChangedEvent.Add(this, &PlayerPreviewCamera::OnWeaponChanged);
    OnWeaponChanged(-1);
}
void PlayerPreviewCamera::OnWeaponChanged(int) {
    const Humanoid& figure = *_preview->Humanoid;
    Ref<Weapon> weapon = figure.EquipController->SelectedWeapon();
    MainWeaponCamera->LookAt = weapon ? &weapon->Obj() : figure.Body->HandRight;
    auto parts = weapon ? weapon->Obj().GetComponent<WeaponComponents>() : nullptr;
    if (parts && parts->Visuals && parts->Visuals->CharmPoint0)
        CharmCamera->LookAt = parts->Visuals->CharmPoint0->Place;
}

// ---- Which one is seen
void PlayerPreviewCamera::SwitchTo(Ref<VirtualCamera> camera) {
    StartRoutine(_switching, SwitchSoon(camera));
}
Routine PlayerPreviewCamera::SwitchSoon(Ref<VirtualCamera> camera) {
    co_await NextFrame{};
    The<MainCameraSM>->SetCamera(camera, MainCameraSM::CameraGroups::Base, TransitionTime);
}
void PlayerPreviewCamera::ClearCamera() {
    StopRoutine(_switching);
    if (The<MainCameraSM>) The<MainCameraSM>->ClearLayer(MainCameraSM::CameraGroups::Base, TransitionTime);
}

// ---- Where on the screen he is seen
void PlayerPreviewCamera::OnFrame() {
    Vec2 goal;
    if (_place) goal = (_place->ScreenBox().Centre() - Ui::Screen * 0.5f) * (1 / Ui::Screen.y);
    float step = TransitionTime > 0 ? std::min(Time::Delta * 5 / TransitionTime, 1.f) : 1;
    for (const Ref<VirtualCamera>& camera : {ObserveCamera, HeadCamera, BodyCamera, PantsCamera, BootsCamera,
                                             MainWeaponCamera, BackWeaponCamera, CharmCamera})
        camera->Aside = Lerp(camera->Aside, goal, step);
}

// ---- The part of him that matters
void PlayerPreviewController::Init() {
    if (std::exchange(_isInitialized, true)) return;
    Camera->Init(Preview);
    SetFocus(FocusTypes::None);
}
void PlayerPreviewController::SetFocus(FocusTypes focus) {
    SetLightingVisible(focus != FocusTypes::None);
    PointCamera(focus);
    _focus = focus;
}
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
    if (_lightingRoot) _lightingRoot->SetActive(visible);
}
