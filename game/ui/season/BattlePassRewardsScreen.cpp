#include "game/ui/season/BattlePassRewardsScreen.h"

#include "engine/content/Json.h"
#include "engine/storage/Preferences.h"
#include "game/app/config/GameConfig.h"

using BattlePassModule::BattlePassItemView;
using BattlePassModule::ItemStates;
using BattlePassModule::RewardIndexs;

static constexpr const char* kStateKey = "bps_state";

DESCRIBE(BattlePassRewardsScreen) {
    FIELDS(Placement, NotificationBage, ProgressHandle, ProgressFlare, PointsView, NextView,
           FollowToProgressEnabled, ItemsScroll, ItemTemplate, ItemsContent, ProgressRoot, ProgressView,
           FillProgressStartDelay, FollowProgressSmooth, PointsTransitionSpeed, PointsTransitionCurve,
           ClaimAllButton);
    NEEDS(ItemsScroll, ItemTemplate, ItemsContent, ProgressRoot, ProgressView, ClaimAllButton);
    METHODS(ClaimAll);
}

// ---- The list
void BattlePassRewardsScreen::Init(std::shared_ptr<BattlePass> battlePass) {
    _battlePass = std::move(battlePass);
    ProgressView->Fill = 0;
    if (ProgressFlare) ProgressFlare->HideForce();
    for (const Ref<BattlePassItemView>& view : _itemViews)
        if (view) World::Destroy(view->Obj());
    _itemViews.clear();
    _itemsList = _battlePass->Config->Items;
    std::erase(_itemsList, nullptr);
    for (int i = 0; i < int(_itemsList.size()); ++i) {
        auto view = ItemTemplate->Instantiate(&ItemsContent->Obj()).GetComponent<BattlePassItemView>();
        view->SetData(_itemsList[size_t(i)]);
        view->FreeTakeEvent.Add(this, [this, i] { OnItemTakeClick(i, RewardIndexs::Free); });
        view->PremTakeEvent.Add(this, [this, i] { OnItemTakeClick(i, RewardIndexs::Prem); });
        _itemViews.push_back(view);
    }
    ProgressRoot->Obj().MakeLastSibling();
}
void BattlePassRewardsScreen::OnItemTakeClick(int itemIndex, RewardIndexs rewardIndex) {
    _battlePass->TakeReward(_itemsList[size_t(itemIndex)]->Key, rewardIndex, Placement);
}

void BattlePassRewardsScreen::ClaimAll() {
    for (const Ref<BattlePassItemView>& view : _itemViews) view->ClaimAll();
}

void BattlePassRewardsScreen::OnEnabled() {
    if (!_battlePass) return;
    LoadState();
    StartRoutine(Begin());
}
Routine BattlePassRewardsScreen::Begin() {
    co_await NextFrame{};  // by now the list is laid out
    RefreshViews();
    ScrollToHandle(1);
    OnDataUpdate();
    _battlePass->ChangedEvent.Add(this, &BattlePassRewardsScreen::OnDataUpdate);
    IsReady = true;
}
void BattlePassRewardsScreen::OnDisabled() {
    if (!_battlePass) return;
    IsReady = PointsIsAnimating = false;
    if (ProgressFlare) ProgressFlare->HideForce();
    Preferences::SetText(kStateKey, ToJson(_screenState, JsonStyle::Compact));
    _battlePass->ChangedEvent.Remove(this, &BattlePassRewardsScreen::OnDataUpdate);
}
void BattlePassRewardsScreen::LoadState() {
    _screenState = FromJson<BPSState>(Preferences::GetText(kStateKey)).value_or(BPSState{});
    const std::string& key = _battlePass->GetData().Key;
    if (_screenState.BPKey != key) _screenState = {.BPKey = key};
}

// ---- Points
void BattlePassRewardsScreen::OnDataUpdate() {
    UpdatePoints(float(_battlePass->ExistsPoints()), true);
    RefreshViews();
    UpdateBadge();
}
void BattlePassRewardsScreen::UpdatePoints(float points, bool animation) {
    float old = std::exchange(_screenState.Points, points);
    if (animation && points == old && PointsIsAnimating) return;  // the bar is already moving there
    StopRoutine(_animation);
    if (animation && points > old && IsLive()) return StartRoutine(_animation, Animate(old, points));
    PointsIsAnimating = false;
    if (ProgressFlare) ProgressFlare->HideForce();
    _screenState.AnimatedPoints = points;
    RefreshViews();
    if (old != points) ScrollToHandle(1);
}

Routine BattlePassRewardsScreen::Animate(float from, float to) {
    PointsIsAnimating = true;
    co_await RealSeconds{FillProgressStartDelay};
    if (ProgressFlare) ProgressFlare->Show();
    BattlePassBar bar = Measure();
    float fromFill = bar.FillFor(from), toFill = bar.FillFor(to);
    float duration = std::max(std::abs(toFill - fromFill) * PointsTransitionSpeed, 0.0001f);
    for (float t = 0; t < 1;) {
        t = std::min(t + float(Time::RealDelta) / duration, 1.f);
        float fill = Lerp(fromFill, toFill, PointsTransitionCurve.At(t));
        _screenState.AnimatedPoints = bar.PointsFor(fill);
        RefreshViews();
        SetFill(fill);
        ScrollToHandle(std::clamp(float(Time::RealDelta) * FollowProgressSmooth, 0.f, 1.f));
        co_await NextFrame{};
    }
    PointsIsAnimating = false;
    _screenState.AnimatedPoints = to;
    RefreshViews();
    if (ProgressFlare) ProgressFlare->Hide();
}

void BattlePassRewardsScreen::RefreshViews() {
    int waiting = 0;
    for (size_t i = 0; i < _itemViews.size(); ++i) {
        const auto& tier = *_itemsList[i];
        bool isReached = _screenState.AnimatedPoints >= float(tier.RequiredPoints);
        _itemViews[i]->UpdateState(isReached ? ItemStates::Normal : ItemStates::Locked,
                                   _battlePass->IsPurchased(),
                                   _battlePass->IsRewardTaken(tier.Key, RewardIndexs::Free),
                                   _battlePass->IsRewardTaken(tier.Key, RewardIndexs::Prem));
        waiting += _itemViews[i]->Waiting();
    }
    ClaimAllButton->SetActive(waiting > 1);
    ShowPoints(int(_screenState.AnimatedPoints));
    SetFill(Measure().FillFor(_screenState.AnimatedPoints));
}
void BattlePassRewardsScreen::ShowPoints(int points) {
    auto next = std::find_if(_itemsList.begin(), _itemsList.end(),
                             [points](const auto& tier) { return tier->RequiredPoints > points; });
    if (PointsView) PointsView->SetText(GameConfig::FormatNumber(points));
    if (!NextView) return;
    bool isLast = next == _itemsList.end();
    NextView->SetText(isLast ? "ALL TIERS REACHED"
                             : "NEXT TIER AT " + GameConfig::FormatNumber((*next)->RequiredPoints));
}

void BattlePassRewardsScreen::UpdateBadge() {
    if (NotificationBage && !_battlePass->HasUnclaimed()) NotificationBage->Hide();
}

// ---- The bar
BattlePassBar BattlePassRewardsScreen::Measure() {
    auto corners = ProgressView->Obj().GetComponent<UiRect>()->ScreenCorners();
    BattlePassBar bar{ItemsContent->ToLocal(corners[1]).y, ItemsContent->ToLocal(corners[0]).y, {}, {}};
    for (size_t i = 0; i < _itemViews.size(); ++i) {
        Box box = _itemViews[i]->Obj().GetComponent<UiRect>()->InParent();
        bar.Centres.push_back((box.Min.y + box.Max.y) / 2);
        bar.Required.push_back(float(_itemsList[i]->RequiredPoints));
    }
    return bar;
}
void BattlePassRewardsScreen::SetFill(float fill) {
    ProgressView->Fill = fill;
    if (!ProgressHandle) return;
    float height = ProgressView->Obj().GetComponent<UiRect>()->Size().y;
    ProgressHandle->Position = {0, height * (1 - fill)};
}

void BattlePassRewardsScreen::ScrollToHandle(float share) {
    float height = ItemsContent->Size().y;
    float hidden = height - ItemsScroll->Obj().GetComponent<UiRect>()->Size().y;
    if (!FollowToProgressEnabled || !ProgressHandle || hidden <= 0) return;
    Box content = ItemsContent->Local();
    float handle =
        std::clamp(ItemsContent->ToLocal(ProgressHandle->ScreenPosition()).y, content.Min.y, content.Max.y);
    float target = 1 - std::clamp(content.Max.y - handle - (height - hidden) / 2, 0.f, hidden) / hidden;
    float now = ItemsScroll->Normalised().y;
    ItemsScroll->SetNormalised(1, Lerp(now, target, share));
}
