// The old tank. Whoever owns it finds a little gold in it now and then.
#pragma once
#include "engine/render/MeshRenderer.h"
#include "game/economy/rewards/TimeItem.h"
#include "game/ui/base/LockedObject.h"
#include "game/ui/offers/dialogs/SpecialOfferDialog.h"

class LockedTank : public Component {
    COMPONENT(LockedTank, Component)
public:
    bool IsUnlocked = true;
    Ref<MeshRenderer> GetRenderer;  // its body
    Ref<Material> LockedMaterial, NormalMaterial;
    Ref<SceneObject> LockedObject, NormalObject;  // seen only while it is locked, or only afterwards
    Ref<TimeItem> GoldGen;
    Ref<Prefab> BuyDialog;

    void CollectItems();  // a locked one keeps none
    void UpdateActive();
    void SetUnlockState(bool state);
    void Unlock() { SetUnlockState(true); }
    void Lock() { SetUnlockState(false); }
    void Buy();  // asks whether he wants it
    void OnPopupClickBuy(int buttonIndex);
    void OnBuyed() { GoldGen->ResetAll(); }

    void OnStarted() override { GoldGen->CountUpdateEvent.Add(this, &LockedTank::CollectItems); }

private:
    Ref<SpecialOfferDialog> _activePopup;
};
