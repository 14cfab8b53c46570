#include "game/levels/manager/GiveBack.h"

#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/time/Stopwatch.h"
#include "game/levels/manager/LevelManager.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/PlayerCameraController.h"
#include "game/player/camera/main/MainCameraSM.h"

DESCRIBE(GiveBack) {
    FIELDS(CameraTime, ToldEvent, GivenBackEvent);
    METHODS(InvokeEvent);
}

void GiveBack::InvokeEvent() {
    auto level = The<LevelManager>;
    if (!level || level->State() != LevelManager::States::Run || !level->Player->IsAlive()) return;
    Humanoid& soldier = *level->Player;
    soldier.Motion->Enable();
    if (soldier.EquipController->IsHidingWeapon()) soldier.EquipController->ForceEndSwap();
    if (soldier.IsInCutScene()) {
        soldier.RestoreAnimator();
        soldier.RestoreFromCutsceneWithWeapon();
    }
    HumanoidEquipController& equip = *soldier.EquipController;
    if (!equip.SelectedWeapon() && !equip.SwapAction && !equip.SelectLastWeapon())
        equip.ForceSelectWeapon(equip.FindSlotWithWeapon());
    if (The<MainCameraSM>) The<MainCameraSM>->ClearLayer(MainCameraSM::CameraGroups::Cinematic, CameraTime);
    if (Ref<PlayerCameraController> own = level->GetPlayer()->PlayerCamera) own->SetCameraTarget(CameraTime);
    if (level->LevelTimer) level->LevelTimer->GoOn();
    if (ToldEvent) ToldEvent->Call();
    GivenBackEvent.Invoke();
}
