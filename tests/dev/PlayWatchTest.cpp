// The watch over automated play lets a good level pass, and names what is wrong with a bad one.
#include "game/dev/watch/PlayWatch.h"

#include "engine/physics/Collider.h"
#include "engine/program/App.h"
#include "game/autoplayer/AutoPlayerController.h"
#include "game/core/Layers.h"
#include "game/core/Services.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/player/PlayerHumanoid.h"
#include "game/ui/attention/AttentionController.h"
#include "game/ui/lessons/TutorialObject.h"
#include "tests/levels/PlayedGame.h"

namespace {

class PlayWatchTest : public PlayedGameTest {
protected:
    PlayWatchTest() {
        StartLevel("37");
        Logged();
        World::Create("Watch").AddComponent<PlayWatch>();
        EXPECT_FALSE(Until(3, &App::IsEnding));
        EXPECT_EQ(Logged(), "");
    }
};

TEST_F(PlayWatchTest, SomebodyStandsInTheAir) {
    for (const Ref<Collider>& road : World::FindAll<Collider>())
        if (road->Obj().Path().starts_with("/Scenery/Bridge")) road->SetEnabled(false);
    EXPECT_TRUE(Until(3, &App::IsEnding));
    EXPECT_NE(Logged().find("stands in the air"), std::string::npos);
}

TEST_F(PlayWatchTest, SomethingUnseenStopsShots) {
    auto area = World::Create("Area").AddComponent<BoxCollider>();
    area->IsTrigger = true;
    area->Size = {30, 10, 2};
    area->Obj().SetPosition({0, 0, 15});
    World::Create("AutoPlayer").AddComponent<AutoPlayerController>();
    EXPECT_TRUE(Until(20, &App::IsEnding));
    EXPECT_NE(Logged().find("/Area at (0 0 15) is unseen and stops shots"), std::string::npos);
}

TEST_F(PlayWatchTest, AGuardCantBeHit) {
    SceneObject& guard = World::FindAll<HumanoidBot>().front()->Obj();
    SceneObject& pane = World::Create("Pane", &guard);
    pane.SetLocalPosition({0, 1, 2});
    pane.AddComponent<BoxCollider>()->Size = {8, 6, 0.1f};
    World::Create("AutoPlayer").AddComponent<AutoPlayerController>();
    EXPECT_TRUE(Until(40, &App::IsEnding));
    EXPECT_NE(Logged().find("can't be hit from the shelter"), std::string::npos);
}

TEST_F(PlayWatchTest, HeCoversWhatHeAimsAt) {
    SceneObject& pack = World::Create("Pack", &The<PlayerHumanoid>->Obj());
    pack.Layer = Layers::Player;
    pack.SetLocalPosition({0, 1.4f, 0});
    auto size = pack.AddComponent<SphereCollider>();
    size->Radius = 1;
    size->IsTrigger = true;
    World::Create("AutoPlayer").AddComponent<AutoPlayerController>();
    EXPECT_TRUE(Until(20, &App::IsEnding));
    EXPECT_NE(Logged().find("stands before what he aims at"), std::string::npos);
}

TEST_F(PlayWatchTest, NothingHappens) {
    for (const char* root : {"Route", "Level/Radio"}) World::FindObject(root)->SetActive(false);
    for (const Ref<HumanoidBot>& guard : World::FindAll<HumanoidBot>()) World::Destroy(guard->Obj());
    EXPECT_FALSE(Until(11, &App::IsEnding));
    EXPECT_TRUE(Until(3, &App::IsEnding));
    EXPECT_NE(Logged().find("notices nothing for 12 s"), std::string::npos);
}

TEST_F(PlayWatchTest, ALevelIsWonTooSoon) {
    The<LevelManager>->LevelEnd(true);
    EXPECT_TRUE(Until(3, &App::IsEnding));
    EXPECT_NE(Logged().find("never came"), std::string::npos);
}

TEST_F(PlayWatchTest, NobodyGetsTheScreen) {
    AttentionController::Pause();
    Place("+ Lesson\n  TutorialObject").GetComponent<TutorialObject>()->ForceActivate();
    EXPECT_TRUE(Until(3, &App::IsEnding));
    EXPECT_NE(Logged().find("waits for the screen, and nobody has it"), std::string::npos);
}

}  // namespace
