#include "game/ui/rewards/RewardCardView.h"

#include "engine/core/text/Utf8.h"

using GameRewards::RewardItemView;

DESCRIBE(RewardCardView) {
    FIELDS(TypeName, CountIconView, ProgressView, ProgressBarView, ProgressTextView);
    NEEDS(TypeName);
}

void RewardCardView::SetData(GameRewards::RewardData reward) {
    RewardItemView::SetData(reward);
    NameView->SetText(ToUpperUtf8(reward.Name));
    TypeName->SetText(ToUpperUtf8(reward.Description));
}
