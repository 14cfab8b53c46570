// A reward in the store's row of daily rewards.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/core/utility/SpritesListSO.h"
#include "game/economy/rewards/RewardItem.h"

class RewardSequenceItemView : public Component {
    COMPONENT(RewardSequenceItemView, Component)
public:
    enum class States { Normal, Loked, Taken };

    Ref<Image> IconView, BackgroundView;
    Ref<Label> CountView;
    Ref<SceneObject> LockedView, TakenView;
    States State = States::Loked;
    Ref<SpritesListSO> RarityFrames;
    GameRewards::RewardItem RewardItem;

    void UpdateView();
    void SetState(States state) {
        State = state;
        UpdateView();
    }
};
