#include "game/ui/store/IAPWaitLockerController.h"

#include "game/core/Services.h"
#include "game/ui/dialogs/PopupContainer.h"

using Zemko::PurchasesSystem::IAP::IAPManager;

DESCRIBE(IAPWaitLockerController) {
    FIELDS(PurchaseWaitScreenPrefab, RestoreWaitScreenPrefab);
    NEEDS(PurchaseWaitScreenPrefab, RestoreWaitScreenPrefab);
}

void IAPWaitLockerController::OnEnabled() {
    IAPManager::PurchaseStartEvent.Add(this, &IAPWaitLockerController::OnPurchaseStart);
    IAPManager::PurchaseSuccessEvent.Add(this, &IAPWaitLockerController::OnPurchaseSuccess);
    IAPManager::PurchaseFailEvent.Add(this, &IAPWaitLockerController::OnPurchaseFail);
    IAPManager::RestoreStartEvent.Add(this, &IAPWaitLockerController::OnRestoreStart);
    IAPManager::RestoredEvent.Add(this, &IAPWaitLockerController::OnRestored);
}
void IAPWaitLockerController::OnDisabled() {
    IAPManager::PurchaseStartEvent.Remove(this, &IAPWaitLockerController::OnPurchaseStart);
    IAPManager::PurchaseSuccessEvent.Remove(this, &IAPWaitLockerController::OnPurchaseSuccess);
    IAPManager::PurchaseFailEvent.Remove(this, &IAPWaitLockerController::OnPurchaseFail);
    IAPManager::RestoreStartEvent.Remove(this, &IAPWaitLockerController::OnRestoreStart);
    IAPManager::RestoredEvent.Remove(this, &IAPWaitLockerController::OnRestored);
}

void IAPWaitLockerController::Show(const Ref<Prefab>& asset) {
    if (_waitingScreenInstance) {
        World::Destroy(_waitingScreenInstance->Obj());
        LogError("Double waiting");
    }
    auto container = The<PopupContainer>;
    if (!container) return LogError("PopupContainer not exist");
    _waitingScreenInstance = asset->Instantiate(&container->Obj()).GetComponent<WaitingLockScreen>();
    _waitingScreenInstance->GivenUpEvent.Add(The<IAPManager>.Get(), &IAPManager::EndPurchase);
    _waitingScreenInstance->Show();
}
void IAPWaitLockerController::Hide(bool success) {
    if (!_waitingScreenInstance) return;
    if (success) _waitingScreenInstance->HideSuccess();
    else _waitingScreenInstance->HideFail();
}
