// The old tank. A player who owns it finds a little gold in it now and then.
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
    Ref<SceneObject> LockedObject, NormalObject;  // shown while the tank is locked; once it is unlocked
    Ref<TimeItem> GoldGen;
    Ref<Prefab> BuyDialog;

    void CollectItems();  // empties a locked tank
    void UpdateActive();
    void SetUnlockState(bool state);
    void Unlock() { SetUnlockState(true); }
    void Lock() { SetUnlockState(false); }
    void Buy();  // asks the player first
    void OnPopupClickBuy(int buttonIndex);
    void OnBuyed() { GoldGen->ResetAll(); }

    void OnStarted() override { GoldGen->CountUpdateEvent.Add(this, &LockedTank::CollectItems); }

private:
    Ref<SpecialOfferDialog> _activePopup;
};
