// A larger tile, which also describes the item and the player's progress with it.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/ui/rewards/RewardItemView.h"
#include "game/ui/widgets/progress/ProgressView.h"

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
