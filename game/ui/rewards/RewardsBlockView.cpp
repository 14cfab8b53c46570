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

// Doesn't wait for the row itself to be at 1: it stands on whole pixels and may end a little before.
Routine RewardsBlockView::Scroll() {
    float place = ScrollView->Normalised().x;
    while (place < 1) {
        place = std::min(place + Time::RealDelta * AutoScrollSpeed, 1.f);
        ScrollView->SetNormalised(0, place);
        co_await NextFrame{};
    }
}
