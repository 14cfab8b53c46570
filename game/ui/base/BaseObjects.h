// Things of the home base that can be had.
#pragma once
#include "engine/render/Drawable.h"
#include "game/economy/rewards/TimeItem.h"
#include "game/ui/offers/SpecialOfferDialog.h"

// The old tank. Whoever owns it finds a little gold in it now and then.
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

// Opens a dialog about something that isn't there yet.
class UnlockObjectFromDialog : public Component {
    COMPONENT(UnlockObjectFromDialog, Component)
public:
    Ref<Prefab> Dialog;

    void OpenDialog();

private:
    void OnResult(int result);

    Ref<Zemko::UISystem::DialogPopup> _activeDialog;
};

// Marks.
class LockedObject : public Component {
    COMPONENT(LockedObject, Component)
};
class GuitarPoint : public Component {
    COMPONENT(GuitarPoint, Component)
};
