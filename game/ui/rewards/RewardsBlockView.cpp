#include "game/ui/rewards/RewardsBlockView.h"

#include "game/ui/widgets/layout/RemoveEntry.h"

using GameRewards::RewardItemView;

DESCRIBE(RewardsBlockView) {
    FIELDS(ContentRoot, ScrollView, AutoScrollSpeed);
    NEEDS(ContentRoot, ScrollView);
    METHODS(ClearItems, DeleteItems, ScrollToEnd);
}

Ref<RewardItemView> RewardsBlockView::AddNewItem(Ref<Prefab> view) {
    _views.push_back(view->Instantiate(&ContentRoot->Obj()).GetComponent<RewardItemView>());
    return _views.back();
}

void RewardsBlockView::ClearItems() {
    RemoveEntries(_views);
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
