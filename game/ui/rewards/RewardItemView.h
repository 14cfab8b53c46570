// A reward as a small tile.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/core/utility/SpritesListSO.h"
#include "game/economy/rewards/RewardItem.h"

namespace GameRewards {

class RewardItemView : public Component {
    COMPONENT(RewardItemView, Component)
public:
    Ref<Label> NameView, CountView;  // may be missing
    Ref<Image> IconView;
    Ref<Image> RarityFrameView;       // may be missing
    Ref<SpritesListSO> RarityFrames;  // by rarity; the first one also for unknown rarities

    virtual void SetData(RewardData reward);
    bool CanSetRarityFrame() const { return RarityFrameView && RarityFrames; }
    void SetRarityFrame(int itemRarity);
};

}  // namespace GameRewards
