#include "game/ui/rewards/RewardItemView.h"

#include "game/app/config/GameConfig.h"

using GameRewards::RewardItemView;

namespace GameRewards {

DESCRIBE(RewardItemView) {
    FIELDS(NameView, CountView, IconView, RarityFrameView, RarityFrames);
    NEEDS(IconView);
}

}  // namespace GameRewards

void RewardItemView::SetData(RewardData reward) {
    if (NameView) NameView->SetText(reward.Purpose);
    if (CountView) {
        CountView->SetText(reward.Count > 0 ? GameConfig::FormatNumber(reward.Count) : "");
        CountView->Obj().SetActive(reward.Count > 0);  // if hidden, the picture gets its space
    }
    IconView->Sprite = reward.Icon;
    bool isItem = reward.ItemType == RewardData::RewardTypes::Item && reward.ItemRef;
    SetRarityFrame(int(isItem ? reward.ItemRef->ShopData.RarityType : reward.RarityType));
}

void RewardItemView::SetRarityFrame(int itemRarity) {
    if (!CanSetRarityFrame() || RarityFrames->Sprites.empty()) return;
    bool isListed = itemRarity >= 0 && size_t(itemRarity) < RarityFrames->Sprites.size();
    RarityFrameView->Sprite = RarityFrames->Sprites[isListed ? size_t(itemRarity) : 0];
}
