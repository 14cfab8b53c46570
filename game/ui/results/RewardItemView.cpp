#include "game/ui/results/RewardItemView.h"

#include "engine/core/Utf8.h"

using GameRewards::RewardItemView;

namespace GameRewards {
DESCRIBE(RewardItemView) {
    FIELDS(NameView, CountView, IconView, RarityFrameView, RarityFrames);
}
}  // namespace GameRewards
DESCRIBE(RewardCardView) {
    FIELDS(TypeName, CountIconView, ProgressView, ProgressBarView, ProgressTextView);
}
DESCRIBE(RewardsBlockView) {
    FIELDS(ContentRoot, ScrollView, AutoScrollSpeed);
    METHODS(ClearItems, DeleteItems, ScrollToEnd);
}

void RewardItemView::SetData(RewardData reward) {
    if (NameView) NameView->SetText(reward.Purpose);
    if (CountView) {
        CountView->SetText(reward.Count > 0 ? std::to_string(reward.Count) : "");
        CountView->Obj().SetActive(reward.Count > 0);  // its place is free for the picture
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

void RewardCardView::SetData(GameRewards::RewardData reward) {
    RewardItemView::SetData(reward);
    NameView->SetText(ToUpperUtf8(reward.Name));
    TypeName->SetText(ToUpperUtf8(reward.Description));
}

// ---- The row
Ref<RewardItemView> RewardsBlockView::AddNewItem(Ref<Prefab> view) {
    _views.push_back(view->Instantiate(&ContentRoot->Obj()).GetComponent<RewardItemView>());
    return _views.back();
}

void RewardsBlockView::ClearItems() {
    for (const Ref<RewardItemView>& view : _views)
        if (view) World::Destroy(view->Obj());
    _views.clear();
}

void RewardsBlockView::DeleteItems() {
    for (SceneObject* item : ContentRoot->Obj().Children()) World::Destroy(*item);
}

Routine RewardsBlockView::Scroll() {
    while (ScrollView->Normalised().x < 1) {
        float next = ScrollView->Normalised().x + Time::RealDelta * AutoScrollSpeed;
        ScrollView->SetNormalised(0, std::min(next, 1.f));
        co_await NextFrame{};
    }
}
