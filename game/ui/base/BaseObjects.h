// Things of the home base that can be had.
#pragma once
#include "engine/render/Drawable.h"
#include "game/economy/rewards/RewardItem.h"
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

// Pays the player for what has grown, and says how much there is.
class TimeItemReward : public Component {
    COMPONENT(TimeItemReward, Component)
public:
    Ref<TimeItem> Source;
    GameRewards::RewardItem Reward;       // for each one
    std::string Placement;                // for the statistics
    std::vector<Ref<SceneObject>> Shown;  // while there is any
    Ref<Label> CountView;
    std::string CountText = "{0} / {1}";  // how many, of how many at most
    Hook<int> PaidEvent;                  // how many he got

    void Pay();

    void OnEnabled() override;
    void OnDisabled() override { Source->CountUpdateEvent.Remove(this, &TimeItemReward::ShowCount); }

private:
    void ShowCount();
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
