#include "game/player/camera/PlayerCameraControllerTest.h"

#include "game/characters/Humanoid.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/core/Services.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/main/MainCameraSM.h"

DESCRIBE(PlayerCameraControllerTest) {
    FIELDS(MoveCamera, StayAimCamera);
    NEEDS(MoveCamera, StayAimCamera);
}

static constexpr float kPivotSpeed = 4;  // per second

float PlayerCameraControllerTest::LookingOut() const {
    const HumanoidCombatController& combat = *Player->Controlled->CombatController;
    return combat.EnabledSelf() && combat.LookOut ? Clamp01(combat.LookOut->LookOutValue) : 0;
}

PlayerCameraControllerTest::States PlayerCameraControllerTest::PickState() const {
    if (Player->Controlled->CombatController->LookOut->IsLookOut) return States::Aim;
    return Player->Controlled->Motion->IsMoving() ? States::Move : States::Stay;
}

void PlayerCameraControllerTest::OnFrame() {
    if (!Player) return;
    if (BodyPivotController && AimPivot) {
        BodyPivotController->UpdateOffset();
        Vec3 place = BodyPivotController->Obj().World().Point(BodyPivotController->CurrentOffset);
        AimPivot->SetPosition(
            Lerp(AimPivot->Position(), place + _currentOffset, Clamp01(Time::Delta * kPivotSpeed)));
        AimPivot->SetRotation({});
    }
    States state = PickState();
    if (state != _state && The<MainCameraSM>) {
        Ref<SceneObject> camera = state == States::Move ? MoveCamera : &StayAimCamera->Obj();
        The<MainCameraSM>->SetCamera(camera, MainCameraSM::CameraGroups::Base, 1);
    }
    _state = state;
    float out = Player->Controlled->CombatController->LookOut->LookOutSmoothValue;
    StayAimCamera->SetWeight(0, 1 - out);
    StayAimCamera->SetWeight(1, out);
}
