#include "game/ui/results/EarningsView.h"

#include "engine/core/text/Format.h"
#include "game/ambient/sound/GlobalAudio.h"
#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/core/scenes/SceneLoaderController.h"
#include "game/core/scenes/SceneLoaderView.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/manager/LevelManager.h"
#include "game/ui/results/EarnedRewardView.h"

using GamePurchases::CurrencyTypes;
using GameRewards::RewardData;

DESCRIBE(EarningsView) {
    FIELDS(Row, MoneyTotal, GoldTotal, MoneyPurse, GoldPurse, MoneyPiece, GoldPiece, FlightSound, Farewell,
           Pieces, FlightTime);
    NEEDS(Row, MoneyTotal, GoldTotal, MoneyPurse, GoldPurse, MoneyPiece, GoldPiece);
    METHODS(Claim);
}

static constexpr float kApart = 0.025f;  // seconds between the starts of two flying pieces
static constexpr float kRest = 0.2f;     // seconds that the final totals stay visible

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
        if (sum->Reward().Is(CurrencyTypes::Money)) money += sum->Shown();
        if (sum->Reward().Is(CurrencyTypes::Gold)) gold += sum->Shown();
    }
    MoneyTotal->SetText("+" + GameConfig::FormatNumber(money));
    GoldTotal->SetText("+" + GameConfig::FormatNumber(gold));
    GoldTotal->Obj().Parent()->SetActive(gold > 0);
}

void EarningsView::Claim(int factor) {
    if (std::exchange(_isClaimed, true)) return;
    auto sums = Row->GetComponentsInChildren<EarnedRewardView>();
    for (const Ref<EarnedRewardView>& sum : sums) sum->Multiply(factor);
    float counting = factor > 1 && !sums.empty() ? sums.front()->CountingTime : 0;
    auto level = The<LevelManager>;
    if (Farewell && level && level->Loader) {
        Farewell->WaitDuration = counting + FlightTime + MoneyPurse->AnimationTime + kRest;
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

// Each piece swings out in a different direction on its way.
static Vec2 Swing(size_t piece, float way) {
    constexpr float kWidth = 70, kTurn = 2.4f;  // pixels; radians from each piece to the next
    float direction = kTurn * float(piece), width = kWidth * std::sin(way * 180 * kRadians);
    return Vec2{std::cos(direction), std::sin(direction)} * width;
}

Routine EarningsView::Fly(Ref<EarnedRewardView> sum) {
    bool isGold = sum->Reward().Is(CurrencyTypes::Gold);
    if (!isGold && !sum->Reward().Is(CurrencyTypes::Money)) co_return;
    Vec2 start = sum->IconView->Obj().GetComponent<UiRect>()->ScreenPosition();
    Vec2 end = (isGold ? GoldPurse : MoneyPurse)->Obj().GetComponent<UiRect>()->ScreenBox().Centre();
    std::vector<Ref<UiRect>> pieces;
    for (int i = 0; i < Pieces; ++i)
        pieces.push_back((isGold ? GoldPiece : MoneyPiece)->Instantiate(&Obj()).GetComponent<UiRect>());
    float last = FlightTime + kApart * float(Pieces);
    for (float passed = 0; passed < last; passed += Time::RealDelta) {
        for (size_t i = 0; i < pieces.size(); ++i) {
            float way = SmoothStep(Clamp01((passed - kApart * float(i)) / FlightTime));
            pieces[i]->SetScreenPosition(Lerp(start, end, way) + Swing(i, way));
            pieces[i]->Obj().SetActive(way < 1);
        }
        co_await NextFrame{};
    }
    for (const Ref<UiRect>& piece : pieces) World::Destroy(piece->Obj());
}
