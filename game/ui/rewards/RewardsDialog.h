// Shows the rewards that the player has received. The dialog itself gives nothing.
#pragma once
#include "game/ui/dialogs/DialogPopup.h"
#include "game/ui/rewards/RewardsBlockView.h"

class RewardsDialog : public Component {
    COMPONENT(RewardsDialog, Component)
public:
    using Rewards = std::vector<GameRewards::RewardData>;
    using DialogPopup = Zemko::UISystem::DialogPopup;

    float ShowRewardDelay = 0.2f;        // seconds of game time
    Ref<Prefab> RewardItemViewTemplate;  // with a RewardItemView
    Hook<> ClaimEvent;

    // Builds the dialog and shows it; does nothing if the scene has no PopupContainer.
    static void Show(const Ref<Prefab>& asset, const Rewards& rewards);
    // Shows it in a later frame, together with all rewards that are added until then.
    static void ShowAsync(Ref<Prefab> asset, Rewards rewards);

    void Init(const Rewards& rewards);  // later calls are ignored
    void SetRewards(const Rewards& rewards) { _rewards = rewards; }
    void OnShowing();
    void Claim();

private:
    struct Coming {
        Ref<Prefab> Asset;
        Rewards All;
    };
    static inline std::weak_ptr<Coming> _coming;

    static void Present(const Ref<DialogPopup>&, const Rewards&);
    Routine ShowRewards();

    Ref<DialogPopup> _dialogController;
    Ref<RewardsBlockView> _rewardsBlock;
    Rewards _rewards;
    bool _inited = false;
};
