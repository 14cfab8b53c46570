// The home base: its people can reach every place they use, and nobody stands inside another.
#include "engine/math/Random.h"
#include "engine/navigation/Navigation.h"
#include "game/characters/population/DialogPoint.h"
#include "game/characters/population/NavMeshUnit.h"
#include "game/characters/population/ResearchPoint.h"
#include "game/core/Services.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/ui/base/LockedObject.h"
#include "game/ui/base/LockedTank.h"
#include "game/ui/base/TimeItemReward.h"
#include "game/ui/store/VipShopItemViews.h"
#include "tests/StartedGame.h"

using namespace BasePopulation;

namespace {

class BaseLifeTest : public StartedGameTest {
protected:
    BaseLifeTest() {
        Start();
        Place("+ Base < levels/depot/base");
        StepUntil([] { return Navigation::IsReady(); }, 1);
        Random::Seed(5);
        people = World::FindAll<NavMeshUnit>();
    }
    std::vector<Ref<NavMeshUnit>> people;
    std::map<std::pair<size_t, size_t>, int> _touches;  // in how many frames each two people touched
};

TEST_F(BaseLifeTest, EveryPlaceCanBeReached) {
    Vec3 yard{-4, 0, -6};
    for (auto& point : World::FindAll<PopulationPoint>(Inactive::Include)) {
        std::vector<Ref<SceneObject>> places{&point->Obj()};
        if (auto* talk = Cast<DialogPoint>(point.Get())) places = {talk->StayPoint1, talk->StayPoint2};
        for (auto& place : places) {
            auto path = Navigation::FindPath(yard, place->Position());
            ASSERT_EQ(path.Status, PathStatus::Complete) << place->Path();
            EXPECT_LT(Length(Flat(path.Corners.back() - place->Position())), 0.05f) << place->Path();
        }
    }
}

TEST_F(BaseLifeTest, TheTankIsBoughtOnceAndItsGoldIsPaidOnce) {
    auto& tank = At<LockedTank>("Base/Tank");
    auto& gold = *tank.GoldGen;
    EXPECT_FALSE(tank.IsUnlocked);
    gold.SetCount(3);
    EXPECT_EQ(gold.Count(), 0) << "a locked one keeps nothing";
    auto& wallet = *The<GamePurchases::WalletManager>;
    wallet.SetSystem("Money", 900);
    Place("+ Dialogs\n  UiRect\n  Canvas\n  PopupContainer");
    tank.Buy();
    Step(0.5);
    auto offer = World::Find<VipShopItemView_Purchase>();
    ASSERT_TRUE(offer);
    offer->BuyClick();
    Step(1);
    EXPECT_FALSE(World::Find<VipShopItemView_Purchase>()) << "the dialog has closed";
    EXPECT_EQ(wallet.GetCount("Money"), 0);
    EXPECT_TRUE(tank.IsUnlocked);
    EXPECT_FALSE(tank.LockedObject->Active());

    using Type = TimeItem::TimeType;
    gold.OnTimeUpdate(Type::OnlineTime, 1000);
    gold.OnTimeUpdate(Type::OnlineTime, 1000 + 20 * 3600);
    EXPECT_EQ(gold.Count(), 8);
    EXPECT_TRUE(World::FindObject("Base/Tank/Seats/Glint")->Active());
    int before = wallet.GetCount("Gold");
    At<TimeItemReward>("Base/Tank").Pay();
    At<TimeItemReward>("Base/Tank").Pay();
    EXPECT_EQ(wallet.GetCount("Gold"), before + 8);
    EXPECT_EQ(gold.Count(), 0);
}

// BASE_MINUTES=10 watches them for that long.
TEST_F(BaseLifeTest, NobodyStandsInAnotherOrStopsForEver) {
    const char* wanted = std::getenv("BASE_MINUTES");
    double end = Time::Now + 60 * (wanted ? std::atof(wanted) : 2);
    std::vector<PopulationPoint*> doing(people.size());
    std::vector<double> since(people.size(), Time::Now);
    std::set<UnitStates> seen;
    while (Time::Now < end) {
        Frame(1 / 30.f);
        for (size_t i = 0; i < people.size(); ++i) {
            PopulationPoint* point = people[i]->TargetPoint.Get();
            if (std::exchange(doing[i], point) != point) since[i] = Time::Now;
            EXPECT_LT(Time::Now - since[i], 100) << people[i]->Obj().Path() << " at " << point->Obj().Path();
            if (Time::Now - since[i] >= 100) since[i] = Time::Now;
            if (point && point->IsUsing()) seen.insert(point->UnitState);
            for (size_t j = 0; j < i; ++j) {
                float apart = Length(people[i]->Obj().Position() - people[j]->Obj().Position());
                int& frames = _touches[{i, j}];
                frames = apart < 0.35f ? frames + 1 : 0;
                EXPECT_NE(frames, 60)
                    << people[i]->Obj().Path() << " on the way to " << point->Obj().Path() << " stands in "
                    << people[j]->Obj().Path() << " at " << people[j]->TargetPoint->Obj().Path();
            }
        }
    }
    EXPECT_GE(seen.size(), 5u) << "they do different things";
}

}  // namespace
