#include "game/ui/results/EarningsView.h"

#include "engine/core/Format.h"
#include "game/ambient/sound/GlobalAudio.h"
#include "game/core/Services.h"
#include "game/core/scenes/SceneLoaderController.h"
#include "game/core/scenes/SceneLoaderView.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/manager/LevelManager.h"

using GamePurchases::CurrencyTypes;
using GameRewards::RewardData;

DESCRIBE(EarnedRewardView) {
    FIELDS(Words, CurrencyView, DoubledView, Tick, CountingTime, Apart);
}
DESCRIBE(EarningsView) {
    FIELDS(Row, MoneyTotal, GoldTotal, MoneyPurse, GoldPurse, MoneyPiece, GoldPiece, FlightSound, Farewell,
           Pieces, FlightTime);
    METHODS(Claim);
}

static bool Is(const RewardData& reward, CurrencyTypes currency) {
    return reward.ItemType == RewardData::RewardTypes::Currency && reward.CurrencyType == currency;
}

// ---- One sum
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
    if (CurrencyView) CurrencyView->Obj().SetActive(Is(_reward, CurrencyTypes::Money));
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
    CountView->SetText(_reward.Count > 0 ? Format("+{0}", count) : "");
}

// ---- All of them
static constexpr float kApart = 0.025f;  // seconds between two pieces that fly

static int Purse(CurrencyTypes currency) {
    return The<GamePurchases::WalletManager>->GetCount(GamePurchases::CurrencyTypesUtil::ToId(currency));
}

void EarningsView::OnEnabled() {
    if (MoneyPurse) MoneyPurse->SetValue(Purse(CurrencyTypes::Money), false);
    if (GoldPurse) GoldPurse->SetValue(Purse(CurrencyTypes::Gold), false);
}

void EarningsView::OnFrame() {
    int money = 0, gold = 0;
    for (const Ref<EarnedRewardView>& sum : Row->GetComponentsInChildren<EarnedRewardView>()) {
        if (Is(sum->Reward(), CurrencyTypes::Money)) money += sum->Shown();
        if (Is(sum->Reward(), CurrencyTypes::Gold)) gold += sum->Shown();
    }
    MoneyTotal->SetText(Format("+{0}", money));
    GoldTotal->SetText(Format("+{0}", gold));
    GoldTotal->Obj().Parent()->SetActive(gold > 0);
}

void EarningsView::Claim(int factor) {
    if (std::exchange(_isClaimed, true)) return;
    auto sums = Row->GetComponentsInChildren<EarnedRewardView>();
    for (const Ref<EarnedRewardView>& sum : sums) sum->Multiply(factor);
    float counting = factor > 1 && !sums.empty() ? sums.front()->CountingTime : 0;
    auto level = The<LevelManager>;
    if (Farewell && level && level->Loader) {
        Farewell->WaitDuration = counting + FlightTime + kApart * float(Pieces);
        level->Loader->View = Farewell;
    }
    StartRoutine(Fly(std::move(sums), counting));
}

Routine EarningsView::Fly(std::vector<Ref<EarnedRewardView>> sums, float counting) {
    co_await RealSeconds{counting};
    GlobalAudio::PlayUI(FlightSound);
    for (const Ref<EarnedRewardView>& sum : sums) StartRoutine(Fly(sum));
    co_await RealSeconds{FlightTime};
    MoneyPurse->SetValue(Purse(CurrencyTypes::Money), true);
    GoldPurse->SetValue(Purse(CurrencyTypes::Gold), true);
}

Routine EarningsView::Fly(Ref<EarnedRewardView> sum) {
    bool isGold = Is(sum->Reward(), CurrencyTypes::Gold);
    if (!isGold && !Is(sum->Reward(), CurrencyTypes::Money)) co_return;
    constexpr float kSpread = 70;  // pixels
    Vec2 start = sum->IconView->Obj().GetComponent<UiRect>()->ScreenPosition();
    Vec2 end = (isGold ? GoldPurse : MoneyPurse)->Obj().GetComponent<UiRect>()->ScreenBox().Centre();
    std::vector<Ref<UiRect>> pieces;
    for (int i = 0; i < Pieces; ++i)
        pieces.push_back((isGold ? GoldPiece : MoneyPiece)->Instantiate(&Obj()).GetComponent<UiRect>());
    float last = FlightTime + kApart * float(Pieces);
    for (float passed = 0; passed < last; passed += Time::RealDelta) {
        for (size_t i = 0; i < pieces.size(); ++i) {
            float way = SmoothStep(Clamp01((passed - kApart * float(i)) / FlightTime));
            float turn = float(i) * 2.4f, aside = std::sin(way * 180 * kRadians) * kSpread;
            pieces[i]->SetScreenPosition(Lerp(start, end, way) +
                                         Vec2{std::cos(turn), std::sin(turn)} * aside);
            pieces[i]->Obj().SetActive(way < 1);
        }
        co_await NextFrame{};
    }
    for (const Ref<UiRect>& piece : pieces) World::Destroy(piece->Obj());
}
