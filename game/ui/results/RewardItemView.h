// Rewards as small tiles, in a row that scrolls.
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/core/utility/SpritesListSO.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/ui/widgets/ProgressView.h"

namespace GameRewards {

class RewardItemView : public Component {
    COMPONENT(RewardItemView, Component)
public:
    Ref<Label> NameView, CountView;  // these two and the frame may be missing
    Ref<Image> IconView, RarityFrameView;
    Ref<SpritesListSO> RarityFrames;  // by rarity; the first one also for what lies outside

    virtual void SetData(RewardData reward);
    bool CanSetRarityFrame() const { return RarityFrameView && RarityFrames; }
    void SetRarityFrame(int itemRarity);
};

}  // namespace GameRewards

// A larger one, which also tells what the thing is, and how far the player is with it.
class RewardCardView : public GameRewards::RewardItemView {
    COMPONENT(RewardCardView, GameRewards::RewardItemView)
public:
    Ref<Label> TypeName;
    Ref<Image> CountIconView;
    Ref<SceneObject> ProgressView;
    Ref<::ProgressView> ProgressBarView;
    Ref<Label> ProgressTextView;

    void SetData(GameRewards::RewardData reward) override;
    void SetProgress(float value) { ProgressBarView->SetValue(value); }
    void SetProgressText(std::string text) { ProgressTextView->SetText(std::move(text)); }
};

class RewardsBlockView : public Component {
    COMPONENT(RewardsBlockView, Component)
public:
    Ref<UiRect> ContentRoot;
    Ref<eng::ScrollView> ScrollView;
    float AutoScrollSpeed = 2;  // of the way, per second of real time

    Ref<GameRewards::RewardItemView> AddNewItem(Ref<Prefab> view);
    void ClearItems();   // those that it added
    void DeleteItems();  // everything in the row
    void ScrollToEnd() { StartRoutine(_scroll, Scroll()); }

private:
    Routine Scroll();

    std::vector<Ref<GameRewards::RewardItemView>> _views;
    RoutineHandle _scroll;
};
