// Offers a reward for watching a video, or for free.
#pragma once
#include "game/player/IPlayerScreen.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/ui/offers/dialogs/SpecialOfferDialog.h"
#include "game/ui/widgets/layout/RectTransforms.h"

class SpecialOfferDialog_VideoReward : public SpecialOfferDialog {
    COMPONENT(SpecialOfferDialog_VideoReward, SpecialOfferDialog)
public:
    Ref<RewardedVideoController> _rewardedVideoController;
    Ref<Button> _rewardedButton, _freeButton;  // the second may be missing
    Ref<RectTransformFollow> WorldObjectPointer;

    // Builds the offer's dialog and shows it. If that fails, the answer is Cancel.
    static void Ask(const IPlayerScreen::Offer& offer, std::function<void(IPlayerScreen::Answers)> answer);

    void SetFree();
    void SetRewarded(std::string placement);
    void SetPointerTarget(Ref<SceneObject> target);
    void DisablePointer() { WorldObjectPointer->Obj().SetActive(false); }
    void OnFree() { SendSuccess(); }

    void OnCreated() override;
};
