#include "game/ui/results/EarnedRewardView.h"

#include "engine/core/text/Format.h"
#include "game/app/config/GameConfig.h"

using GamePurchases::CurrencyTypes;
using GameRewards::RewardData;

DESCRIBE(EarnedRewardView) {
    FIELDS(Words, CurrencyView, DoubledView, Tick, CountingTime, Apart);
}

std::string EarnedRewardView::Tell(const std::string& purpose) const {
    for (const Word& word : Words) {
        if (purpose == word.Purpose) return word.One;
        if (!purpose.ends_with(" " + word.Purpose)) continue;
        std::string count = purpose.substr(0, purpose.size() - word.Purpose.size() - 1);
        return count + " " + (count == "1" ? word.One : word.Many);
    }
    return purpose;
}

void EarnedRewardView::SetData(RewardData reward) {
    RewardItemView::SetData(reward);
    _reward = std::move(reward);
    NameView->SetText(Tell(_reward.Purpose));
    if (CurrencyView) CurrencyView->Obj().SetActive(_reward.Is(CurrencyTypes::Money));
    ShowCount(0);
    StartRoutine(_counting, Count(0, _reward.Count, Apart * float(Obj().SiblingIndex())));
}

void EarnedRewardView::Multiply(int factor) {
    if (factor < 2 || !_reward.CanIncrease) return;
    if (DoubledView) DoubledView->SetActive(true);
    StartRoutine(_counting, Count(_reward.Count, _reward.Count * factor, 0));
}

Routine EarnedRewardView::Count(int from, int to, float delay) {
    co_await RealSeconds{delay};
    if (Tick && from == 0) {
        constexpr float kStep = 0.1f;
        Tick->Pitch = 1 + kStep * float(Obj().SiblingIndex());
        Tick->Play();
    }
    for (float passed = 0; passed < CountingTime; passed += Time::RealDelta) {
        ShowCount(from + int(std::lround(float(to - from) * SmoothStep(passed / CountingTime))));
        co_await NextFrame{};
    }
    ShowCount(to);
}

void EarnedRewardView::ShowCount(int count) {
    _shown = count;
    CountView->SetText(_reward.Count > 0 ? "+" + GameConfig::FormatNumber(count) : "");
}
