// The dog is freed in the goat shed and joins its friend in the next level.
#include "engine/animation/Animator.h"
#include "game/autoplayer/AutoPlayerInput.h"
#include "game/core/Services.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/player/PlayerHumanoid.h"
#include "tests/levels/PlayedGame.h"

namespace {

class DogTest : public PlayedGameTest {
protected:
    static SceneObject* Dog() { return Shown("Route/Dog/DogJoins/Dog"); }
    static bool IsBesideHim() {
        return Dog() && Length(Dog()->Position() - The<PlayerHumanoid>->Obj().Position()) < 1.5f;
    }
    static bool IsWalking() { return Dog()->GetComponent<Animator>()->Current().Is(AnimatorHash("walk")); }
    void Visit() {
        Scenes::LoadNow("29 Pass");
        ASSERT_TRUE(UntilLevelRuns());
    }
};

TEST_F(DogTest, ItComesToWhoHasFreedItAndTakesItAlong) {
    StartLevel("29");
    EXPECT_FALSE(Dog());
    The<Zemko::PurchasesSystem::PurchasesManager>->Buy("DogFree");
    Visit();
    EXPECT_TRUE(Dog());
    ASSERT_TRUE(Until(20, [] { return AutoPlayerInput::Tap("game_reward_take"); }));
    EXPECT_TRUE(Until(10, [] { return IsWalking(); }));
    EXPECT_TRUE(Until(10, [] { return IsBesideHim(); }));
    Visit();
    EXPECT_FALSE(Dog());  // it is at home
}

TEST_F(DogTest, ItsHeadStaysBelowTheCagesRoofAndItLandsOnTheGround) {
    Place("+ DogCage < moments/dog_cage");
    SceneObject &dog = Object("DogCage/Cage/Dog"), &ear = *dog.FindBelow("ear_l");
    Animator& animator = *dog.GetComponent<Animator>();
    Frames(30);
    animator.CrossFade("Out", 0.2f);
    float highest = 0;  // metres
    for (int i = 0; i < 150; ++i) {
        Frame();
        highest = std::max(highest, ear.Position().y);
    }
    EXPECT_LT(highest, 1.1f);
    EXPECT_NEAR(dog.Position().y, 0, 0.01f);
    EXPECT_TRUE(animator.Current().Is(AnimatorHash("Idle")));
}

}  // namespace
