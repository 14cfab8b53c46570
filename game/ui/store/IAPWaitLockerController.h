// Covers the screen while the store handles a request.
#pragma once
#include "game/economy/store/IAPManager.h"
#include "game/ui/widgets/progress/WaitingLockScreen.h"

class IAPWaitLockerController : public Component {
    COMPONENT(IAPWaitLockerController, Component)
public:
    Ref<Prefab> PurchaseWaitScreenPrefab, RestoreWaitScreenPrefab;  // each with a WaitingLockScreen

    void Show(const Ref<Prefab>& asset);
    void Hide(bool success);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    using Product = platform::StoreProduct;
    void OnPurchaseStart(const Product&) { Show(PurchaseWaitScreenPrefab); }
    void OnPurchaseSuccess(const Product&) { Hide(true); }
    void OnPurchaseFail(const Product&, std::string) { Hide(false); }
    void OnRestoreStart() { Show(RestoreWaitScreenPrefab); }
    void OnRestored(bool success, std::string) { Hide(success); }

    Ref<WaitingLockScreen> _waitingScreenInstance;
};
