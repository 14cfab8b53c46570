// The levels behind a scope can be won with every kind of device.
#include "engine/physics/Physics.h"
#include "engine/render/camera/Camera.h"
#include "game/autoplayer/AutoPlayerTarget.h"
#include "game/characters/Humanoid.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Layers.h"
#include "game/core/Services.h"
#include "game/core/time/GameTime.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/ui/lessons/TutorialObject.h"
#include "tests/levels/PlayedGame.h"

namespace {

class ScopeLevelsTest : public PlayedGameTest {
protected:
    void Win(const std::string& level, Devices device) {
        SCOPED_TRACE(level + " with " + std::to_string(int(device)));
        StartLevel(level);
        ConsoleCommands::Overheal();  // this is about his hands, not about his skill
        Person person(1, device);
        bool lay = false;
        auto isOver = [&] {
            lay |= bool(AutoPlayerTargetRegistry::TryGet("scope_fire"));
            return State() == LevelManager::States::End;
        };
        EXPECT_TRUE(Until(400, isOver, &person));
        EXPECT_TRUE(lay);
        EXPECT_TRUE(The<LevelManager>->Player->IsAlive());
        EXPECT_EQ(Logged(), "Cheat: overheal\n");
    }

    void LieDown(Devices device) {
        StartLevel("6");
        ConsoleCommands::Overheal();
        Person person(1, device);
        ASSERT_TRUE(Until(
            400, [] { return bool(AutoPlayerTargetRegistry::TryGet("scope_fire")); }, &person));
        Logged();  // drops the warning about the cheat
    }
};

TEST_F(ScopeLevelsTest, AreWonByTouch) {
    Win("6", Touch);
}
TEST_F(ScopeLevelsTest, AreWonByMouse) {
    Win("11", Mouse);
}
TEST_F(ScopeLevelsTest, AreWonByGamepad) {
    Win("39", Gamepad);
}

TEST_F(ScopeLevelsTest, TheFirstScopeLeavesTimeToReadAndAim) {
    Person person(1);
    auto isTold = [] { return bool(Shown("Hints/Safe/Scope/Plate")); };
    LieDown(Touch);
    const PlayerHealth& health = *The<PlayerHumanoid>->HealthController;
    float before = health.GetHealth();
    Until(7, [] { return false; });
    EXPECT_EQ(health.GetHealth(), before);
    EXPECT_TRUE(isTold());
    EXPECT_TRUE(Until(
        15, [&] { return !isTold(); }, &person))
        << "he has hit somebody";
    EXPECT_TRUE(At<TutorialObject>("Hints/Safe/Scope").IsLearnt());
}

TEST_F(ScopeLevelsTest, AStickTurnsTheScopeAsFastOnALargeScreen) {
    LieDown(Gamepad);
    auto turn = [this](Vec2 screen) {
        Ui::SetScreen(screen, 160);
        Input::Stick(1, {});
        Frames(2);
        Vec3 before = Camera::Main()->Obj().Forward();
        Input::Stick(1, {1, 0});
        Frames(20);
        return Length(Camera::Main()->Obj().Forward() - before);
    };
    float way = turn({1280, 720});
    EXPECT_GT(way, 0.1f);
    EXPECT_NEAR(turn({2560, 1440}), way, 0.01f);
}

TEST_F(ScopeLevelsTest, ASecondFingerThrowsNoScopeRound) {
    LieDown(Touch);
    Input::ReleaseAll();
    Frame();
    auto turn = [this, before = Camera::Main()->Obj().Forward()]() mutable {
        Frame();
        Vec3 now = Camera::Main()->Obj().Forward();
        return Length(now - std::exchange(before, now));
    };
    Vec2 thumb = Ui::Screen * Vec2{0.3f, 0.4f}, other = Ui::Screen * Vec2{0.7f, 0.4f};
    Input::FingerDown(0, thumb);
    turn();
    Input::FingerMove(0, thumb += Vec2{20, 0});
    float way = turn();
    EXPECT_GT(way, 0.001f);
    Input::FingerDown(1, other);
    Input::FingerMove(0, thumb += Vec2{20, 0});
    EXPECT_NEAR(turn(), way, way / 10);
    Input::FingerUp(1, other);
    Input::FingerMove(0, thumb += Vec2{20, 0});
    EXPECT_NEAR(turn(), way, way / 10) << "the thumb still aims";
}

TEST_F(ScopeLevelsTest, TheRifleOfTheDeadFallsDown) {
    LieDown(Touch);
    const PlayerHumanoid& player = *The<PlayerHumanoid>;
    player.Controlled->EquipController->DropOnDead = false;
    Ref<Weapon> rifle = player.Controlled->EquipController->SelectedWeapon();
    player.HealthController->Kill();
    Until(2, [] { return false; });
    EXPECT_TRUE(Physics::Ray(rifle->Obj().Position(), {0, -1, 0}, 0.15f, {.Layers = Layers::Walls}));
}

TEST_F(ScopeLevelsTest, TheHomeButtonCanBeTouched) {
    LieDown(Touch);
    Input::ReleaseAll();
    Frame();
    Tap(Middle("Hud/Corner/Menu"));
    EXPECT_TRUE(Until(1, [] { return GameTime::IsPaused(); }));
}

}  // namespace
